namespace Orvo.Pages;

/// <content>Boxes that keep their shape (CSS Box Sizing, <c>aspect-ratio</c>): one size, or its limits, makes the other.</content>
sealed partial class PageLayout
{
    /// <summary>Width by height, for boxes whose rules ask for it. Pictures have a shape of their own.</summary>
    static float? RatioOf(Box box) => box is not PictureBox && box.Style.AspectRatio is > 0 and var ratio ? ratio : null;

    static bool KeepsShape(Box box) => box is PictureBox || RatioOf(box) != null;

    /// <summary>Whether a box whose height follows from its shape still grows with what is in it.</summary>
    static bool GrowsBeyondShape(Box box) => RatioOf(box) != null && box.Style.Height.IsAuto && box.Style.MinHeight.IsAuto && !box.Style.Scrolls;

    /// <summary>The width from border to border that belongs to such a height.</summary>
    static float WidthFromRatio(Box box, float height, float ratio) => CountsBorder(box)
        ? Math.Max(box.Frame.Across, height * ratio)
        : (height - box.Frame.Down) * ratio + box.Frame.Across;

    static float HeightFromRatio(Box box, float width, float ratio) => CountsBorder(box)
        ? Math.Max(box.Frame.Down, width / ratio)
        : (width - box.Frame.Across) / ratio + box.Frame.Down;

    /// <summary>The width that the given height of a box makes, from border to border.</summary>
    float? WidthFromHeight(Box box, Room room, float? stretched = null) => box.Style.Width.IsAuto && RatioOf(box) is { } ratio
        && (HeightIn(box, room, null) + box.Frame.Down ?? stretched) is { } height
            ? ShapedWidth(box, height, ratio, room)
            : null;

    /// <summary>The width that belongs to a height, unless the content needs more.</summary>
    float ShapedWidth(Box box, float height, float ratio, Room room)
    {
        float width = WidthFromRatio(box, LimitHeight(box, height, room), ratio);
        return box.Style.Scrolls || !box.Style.MinWidth.IsAuto ? width : Math.Max(width, ContentWidths(box).Min + box.Frame.Across);
    }

    /// <summary>Limits of the height limit the width, too, where the height follows from it.</summary>
    static float LimitByHeight(Box box, float width)
    {
        if (RatioOf(box) is not { } ratio || HeightIn(box, default, null) != null)
            return width;
        float least = LimitHeight(box, 0, default), most = LimitHeight(box, float.MaxValue, default);
        if (most < float.MaxValue)
            width = Math.Min(width, WidthFromRatio(box, most, ratio));
        return Math.Max(width, WidthFromRatio(box, least, ratio));
    }
}
