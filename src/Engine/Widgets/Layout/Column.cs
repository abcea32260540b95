/*
 * Stacks its object's children downwards and works out how large the stack wants to be. Place goes
 * over the children twice: the first pass enters each one's wanted and least height in a Share,
 * the second asks that Share for the final heights and sets the boxes. Widths are settled before
 * heights, since a text wraps at its width.
 */
namespace Orvo.Engine;

/// <summary>Places things from top to bottom.</summary>
public sealed class Column : Layout
{
    public override float PreferredWidth
    {
        get
        {
            float width = 0;
            foreach (var item in Object.ChildList)
            {
                if (IsIn(item))
                    width = Math.Max(width, Measure.Width(item));
            }

            return width + padding.Across;
        }
    }

    public override float PreferredHeight(float width)
    {
        float height = 0;
        foreach (var item in Object.ChildList)
        {
            if (IsIn(item))
                height += Measure.Height(item, WidthOf(item, width - padding.Across)) + gap;
        }

        // Each child added a gap, so one is taken off again: heights 20 and 30 with a gap of 5
        // give 60 - 5 = 55. Without children only the padding is left.
        return Math.Max(0, height - gap) + padding.Down;
    }

    protected override void Place(float width, float height)
    {
        var share = new Share(height, gap);
        foreach (var item in Object.ChildList)
        {
            if (!IsIn(item))
                continue;
            float wanted = Wanted(item, WidthOf(item, width));
            share.Add(wanted, Least(item, wanted), Measure.IsTiedDown(item));
        }

        float y = padding.Top + share.Rest * align.Y;
        foreach (var item in Object.ChildList)
        {
            if (!IsIn(item))
                continue;
            float own = WidthOf(item, width);
            float wanted = Wanted(item, own);
            // Must pass the same three values that the first pass added for this child.
            float ownHeight = share.Of(wanted, Least(item, wanted), Measure.IsTiedDown(item));
            item.Box!.Place(padding.Left + (width - own) * align.X, y, own, ownHeight);
            y += ownHeight + gap;
        }
    }

    static float WidthOf(SceneObject item, float room) => Measure.IsTiedAcross(item) ? room : Measure.Width(item);

    /// <summary>Finds the height that a thing wants. Those that take the rest get equal parts, whatever is in them.</summary>
    static float Wanted(SceneObject item, float width) => Measure.IsTiedDown(item) ? item.Get<Sizing>()?.min.Y ?? 0 : Measure.Height(item, width);

    /// <summary>
    /// Without a minimum above 0, the wanted height is also the least.
    /// </summary>
    static float Least(SceneObject item, float wanted) => item.Get<Sizing>() is { min.Y: > 0 } sizing ? sizing.min.Y : wanted;
}
