/*
 * Lines up its object's children and works out how large the line wants to be. Divide enters each
 * child's wanted and least width in a Share, and WidthOf then asks that Share for the final width.
 * PreferredHeight and Place both go this way, so heights are measured for the widths that the row
 * hands out.
 */
namespace Orvo.Engine;

/// <summary>Places things from left to right.</summary>
public sealed class Row : Layout
{
    public Row() => align = Alignment.Left;

    public override float PreferredWidth
    {
        get
        {
            float width = 0;
            foreach (var item in Object.ChildList)
            {
                if (IsIn(item))
                    width += Measure.Width(item) + gap;
            }

            return Math.Max(0, width - gap) + padding.Across;
        }
    }

    public override float PreferredHeight(float width)
    {
        // The width still includes the padding here, while Place gets it without.
        var share = Divide(width - padding.Across);
        float height = 0;
        foreach (var item in Object.ChildList)
        {
            if (IsIn(item))
                height = Math.Max(height, Measure.Height(item, WidthOf(item, share)));
        }

        return height + padding.Down;
    }

    protected override void Place(float width, float height)
    {
        var share = Divide(width);
        float x = padding.Left + share.Rest * align.X;
        foreach (var item in Object.ChildList)
        {
            if (!IsIn(item))
                continue;
            float own = WidthOf(item, share);
            // A child tied to top and bottom fills the row. Another keeps its own height and is
            // shifted: 30 in a row of 50, with align.Y at 0.5, starts 10 below the padding.
            float ownHeight = Measure.IsTiedDown(item) ? height : Measure.Height(item, own);
            item.Box!.Place(x, padding.Top + (height - ownHeight) * align.Y, own, ownHeight);
            x += own + gap;
        }
    }

    Share Divide(float room)
    {
        var share = new Share(room, gap);
        foreach (var item in Object.ChildList)
        {
            if (IsIn(item))
                share.Add(Wanted(item), Least(item), Measure.IsTiedAcross(item));
        }

        return share;
    }

    /// <summary>
    /// Asks with the same values that Divide added, so the two must change together.
    /// </summary>
    static float WidthOf(SceneObject item, in Share share) => share.Of(Wanted(item), Least(item), Measure.IsTiedAcross(item));

    /// <summary>Finds the width that a thing wants. Those that take the rest get equal parts, whatever is in them.</summary>
    static float Wanted(SceneObject item) => Measure.IsTiedAcross(item) ? item.Get<Sizing>()?.min.X ?? 0 : Measure.Width(item);

    static float Least(SceneObject item) => item.Get<Sizing>() is { min.X: > 0 } sizing ? sizing.min.X : Wanted(item);
}
