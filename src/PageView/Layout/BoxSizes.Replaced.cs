namespace Orvo.Pages;

/// <content>Replaced elements, which have a size of their own: pictures, films and frames.</content>
sealed partial class BoxSizes
{
    static readonly SKSize UnknownPicture = new(300, 150);

    /// <summary>The size of a replaced element from border to border.</summary>
    public SKSize PictureSize(PictureBox box, Room room)
    {
        var style = box.Style;
        var frame = box.Frame;
        bool knowsRoom = !float.IsInfinity(room.Width);
        float? width = style.Width.IsNumber && (!style.Width.IsRelative || knowsRoom) ? Specified(box, room.Width)!.Value - frame.Across : null;
        float? height = HeightIn(box, room, null);
        var natural = NaturalSize(box, room.Width - box.Margin.Across - frame.Across);
        float? ratio = RatioOf(box, natural);
        float Across(float size) => LimitWidth(box, size + frame.Across, room.Width) - frame.Across;
        float Down(float size) => LimitHeight(box, size + frame.Down, room) - frame.Down;

        if (width == null && height == null && ratio is { } shape)
        {
            // The size that keeps the shape, unless both limits forbid it.
            float wide = Across(natural.Width), high = Down(natural.Width / shape);
            bool isLimitedAcross = wide != natural.Width, isLimitedDown = high != natural.Width / shape;
            if (isLimitedAcross && (!isLimitedDown || (wide < natural.Width) == (wide / shape < high)))
                high = Down(wide / shape);
            else if (isLimitedDown)
                wide = Across(high * shape);
            return new SKSize(wide + frame.Across, high + frame.Down);
        }

        float across = Across(width ?? (height != null && ratio != null ? Down(height.Value) * ratio.Value : natural.Width));
        float down = Down(height ?? (ratio != null ? across / ratio.Value : natural.Height));
        return new SKSize(across + frame.Across, down + frame.Down);
    }

    /// <summary>The width from border to border that a replaced element has by itself, or by a height that is settled.</summary>
    float PictureWidth(PictureBox box, float? height, Room room)
    {
        var natural = NaturalSize(box, room.Width - box.Margin.Across - box.Frame.Across);
        if (RatioOf(box, natural) is not { } ratio)
            return natural.Width + box.Frame.Across;
        return (LimitHeight(box, height ?? natural.Width / ratio + box.Frame.Down, room) - box.Frame.Down) * ratio + box.Frame.Across;
    }

    /// <summary>The height that belongs to a width which is settled; both without the frame.</summary>
    public static float PictureHeight(PictureBox box, float width)
    {
        var natural = NaturalSize(box, width);
        return RatioOf(box, natural) is { } ratio ? width / ratio : natural.Height;
    }

    /// <summary>Width by height. Frames and films have a size to begin with, but no shape to keep.</summary>
    static float? RatioOf(PictureBox box, SKSize natural) =>
        box.Style.AspectRatio ?? (box.Natural != null && natural is { Width: > 0, Height: > 0 } ? natural.Width / natural.Height : box.Shape);

    static SKSize NaturalSize(PictureBox box, float room)
    {
        if (box.Natural is { } natural)
            return natural;
        if (box.Shape is { } shape)
            return float.IsInfinity(room) ? new SKSize(UnknownPicture.Width, UnknownPicture.Width / shape) : new SKSize(room, room / shape);
        return box.Element?.LocalName is "iframe" or "video" or "object" or "embed" or "svg" ? UnknownPicture : default;
    }
}
