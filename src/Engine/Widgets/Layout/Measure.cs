namespace Orvo.Engine;

/// <summary>Finds how large things in a layout want to be.</summary>
static class Measure
{
    public static float Width(SceneObject item)
    {
        var sizing = item.Get<Sizing>();
        float wanted = sizing is { preferred.X: > 0 } ? sizing.preferred.X
            : IsTiedAcross(item) || Takes(item, sizing, Fit.width) ? ContentWidth(item)
            : item.Box!.SizeDelta.X;
        return sizing == null ? wanted : Between(wanted, sizing.min.X, sizing.max.X);
    }

    /// <param name="width">The width that it gets. Texts wrap there.</param>
    public static float Height(SceneObject item, float width)
    {
        var sizing = item.Get<Sizing>();
        float wanted = sizing is { preferred.Y: > 0 } ? sizing.preferred.Y
            : IsTiedDown(item) || Takes(item, sizing, Fit.height) ? ContentHeight(item, width)
            : item.Box!.SizeDelta.Y;
        return sizing == null ? wanted : Between(wanted, sizing.min.Y, sizing.max.Y);
    }

    /// <summary>Gives an object the size that it wants, in the ways named.</summary>
    public static void FitToContent(SceneObject item, Fit fit)
    {
        var box = item.Box!;
        if ((fit & Fit.width) != 0)
            box.Width = Width(item);
        if ((fit & Fit.height) != 0)
            box.Height = Height(item, box.Width);
    }

    /// <summary>Whether an object is tied to the left and the right edge, and so takes the room that there is.</summary>
    public static bool IsTiedAcross(SceneObject item) => item.Box!.AnchorMin.X != item.Box.AnchorMax.X;

    /// <summary>Whether an object is tied to the upper and the lower edge.</summary>
    public static bool IsTiedDown(SceneObject item) => item.Box!.AnchorMin.Y != item.Box.AnchorMax.Y;

    static float Between(float wanted, float min, float max) => Math.Max(min, max > 0 ? Math.Min(wanted, max) : wanted);

    static bool Takes(SceneObject item, Sizing? sizing, Fit way) =>
        ((sizing?.fit ?? Fit.none) & way) != 0 || ((item.Get<Layout>()?.fit ?? Fit.none) & way) != 0;

    static float ContentWidth(SceneObject item)
    {
        float width = 0;
        for (int i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is IContent content and Component { enabled: true })
                width = Math.Max(width, content.PreferredWidth);
        }

        return width;
    }

    static float ContentHeight(SceneObject item, float width)
    {
        float height = 0;
        for (int i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is IContent content and Component { enabled: true })
                height = Math.Max(height, content.PreferredHeight(width));
        }

        return height;
    }
}
