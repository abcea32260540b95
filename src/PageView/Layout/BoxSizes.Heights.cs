namespace Orvo.Pages;

/// <content>Heights, and boxes that keep their shape (<c>aspect-ratio</c>): there one size, or its limits, makes the other.</content>
sealed partial class BoxSizes
{
    /// <param name="inside">The width of the content.</param>
    /// <param name="forced">The height from border to border, where the box round it decides.</param>
    public static HeightRange HeightsOf(Box box, Room room, float inside, float? forced)
    {
        float? definite = forced is { } height ? Math.Max(0, height - box.Frame.Down) : HeightIn(box, room, inside);
        var range = new HeightRange(definite, LimitHeight(box, 0, room) - box.Frame.Down, LimitHeight(box, float.MaxValue, room) - box.Frame.Down);
        if (forced != null || definite == null && box.Legend == null)
            return range;
        // The title of a group of fields stands within the given height of the content.
        float inLegend = box.Legend == null || CountsBorder(box) ? 0 : box.Border.Top - box.Style.BorderTop.Used;
        return new HeightRange(definite == null ? null : Math.Max(0, range.Limit(definite.Value) - inLegend), range.Least - inLegend, range.Most - inLegend);
    }

    /// <summary>The height of the content, if the rules give one.</summary>
    /// <param name="inside">The width of the content; null while it is not known.</param>
    public static float? HeightIn(Box box, Room room, float? inside)
    {
        var style = box.Style;
        float frame = CountsBorder(box) ? box.Frame.Down : 0;
        if (style.Height.IsNumber && (!style.Height.IsRelative || room.Height != null))
            return Math.Max(0, style.Height.In(room.Height ?? 0) - frame);
        return inside is { } width && RatioOf(box) is { } ratio ? HeightFromRatio(box, width + box.Frame.Across, ratio) - box.Frame.Down : null;
    }

    /// <summary>Applies <c>min-height</c> and <c>max-height</c> to a height from border to border.</summary>
    public static float LimitHeight(Box box, float height, Room room)
    {
        var style = box.Style;
        if (style.Display == Display.TableCell)
            return Math.Max(height, box.Frame.Down);
        float frame = CountsBorder(box) ? 0 : box.Frame.Down;
        if (style.MaxHeight.IsNumber && (!style.MaxHeight.IsRelative || room.Height != null))
            height = Math.Min(height, style.MaxHeight.In(room.Height ?? 0) + frame);
        if (style.MinHeight.IsNumber && (!style.MinHeight.IsRelative || room.Height != null))
            height = Math.Max(height, style.MinHeight.In(room.Height ?? 0) + frame);
        return Math.Max(height, box.Frame.Down);
    }

    /// <summary>Width by height, for boxes whose rules ask for it. Pictures have a shape of their own.</summary>
    public static float? RatioOf(Box box) => box is not PictureBox && box.Style.AspectRatio is > 0 and var ratio ? ratio : null;

    public static bool KeepsShape(Box box) => box is PictureBox || RatioOf(box) != null;

    /// <summary>Whether a box whose height follows from its shape still grows with what is in it.</summary>
    public static bool GrowsBeyondShape(Box box) => RatioOf(box) != null && box.Style.Height.IsAuto && box.Style.MinHeight.IsAuto && !box.Style.Scrolls;

    /// <summary>The width from border to border that belongs to such a height.</summary>
    static float WidthFromRatio(Box box, float height, float ratio) => CountsBorder(box)
        ? Math.Max(box.Frame.Across, height * ratio)
        : (height - box.Frame.Down) * ratio + box.Frame.Across;

    public static float HeightFromRatio(Box box, float width, float ratio) => CountsBorder(box)
        ? Math.Max(box.Frame.Down, width / ratio)
        : (width - box.Frame.Across) / ratio + box.Frame.Down;

    /// <summary>The width that the given height of a box makes, from border to border.</summary>
    public float? WidthFromHeight(Box box, Room room, float? stretched = null) => box.Style.Width.IsAuto && RatioOf(box) is { } ratio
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
    public static float LimitByHeight(Box box, float width)
    {
        if (RatioOf(box) is not { } ratio || HeightIn(box, default, null) != null)
            return width;
        float least = LimitHeight(box, 0, default), most = LimitHeight(box, float.MaxValue, default);
        if (most < float.MaxValue)
            width = Math.Min(width, WidthFromRatio(box, most, ratio));
        return Math.Max(width, WidthFromRatio(box, least, ratio));
    }
}
