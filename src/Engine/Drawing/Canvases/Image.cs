namespace Orvo.Engine;

/// <summary>A picture in a box; without one, the colour alone.</summary>
public sealed class Image : Graphic
{
    /// <summary>The light on buttons and other shapes under the pointer. It is mostly blue, or gold would turn to lemon.</summary>
    static readonly Color ShapeLight = new(0.5f, 0.35f, 1, 0.3f);

    /// <summary>The light on all other pictures under the pointer.</summary>
    static readonly Color PictureLight = new(1, 1, 1, 0.14f);

    public Picture? sprite;

    public Color color = Color.White;

    /// <summary>The share of the image that is there, from 0 to 1, as for a gauge.</summary>
    public float fill = 1;

    public FillFrom fillFrom;

    /// <summary>The width along each edge that keeps its size when the picture is stretched, in layout units. Shapes know this by themselves.</summary>
    public float slice;

    public Aspect aspect;

    /// <summary>The length that is cut off the upper left and the lower right corner, as cards have them.</summary>
    public float cut;

    /// <summary>Whether it adds light to what lies behind, instead of covering it.</summary>
    public bool glow;

    /// <summary>The part of the picture that is shown: a frame of a strip, or more than the whole for one that repeats.</summary>
    public SKRect Part { get; set; } = SKRect.Create(1, 1);

    /// <summary>The picture that is shown instead of <see cref="sprite"/> for a while, also where that is clear: a pressed button.</summary>
    public Picture? Override { get; set; }

    Color ShownColor => Override != null && color.A == 0 ? Color.White : StateColor?.WithAlpha(color.A) ?? color;

    private protected override void Draw(DrawView view, in BoxPlace place) => Draw(view, place, ShownColor, glow);

    /// <summary>Adds the picture to itself, which keeps its outline.</summary>
    private protected override void DrawLight(DrawView view, in BoxPlace place)
    {
        if ((Override ?? sprite) == null || ShownColor.A == 0)
            base.DrawLight(view, place);
        else
            Draw(view, place, ShownColor * (sprite is ShapePicture ? ShapeLight : PictureLight), isLight: true);
    }

    void Draw(DrawView view, in BoxPlace place, Color shownColor, bool isLight)
    {
        var shown = Override ?? sprite;
        uint tint = shownColor.ToTint(view.Opacity);
        if (tint == 0 || fill <= 0 || place.Width <= 0 || place.Height <= 0)
            return;

        if (isLight)
            tint = Color.AsLight(tint);

        var painter = new ImagePainter(view, place, tint, Filled(place.Width, place.Height), Modifiers);
        if (shown is ShapePicture shape)
            painter.Draw(shape);
        else if (shown == null)
            painter.Draw(view.Textures.White, SKRect.Create(place.Width, place.Height), SKRect.Create(1, 1));
        else if (slice > 0)
            painter.DrawSliced(shown, slice);
        else
            painter.Draw(shown, Part, aspect, cut);
    }

    SKRect Filled(float width, float height)
    {
        float share = Math.Min(fill, 1);
        return fillFrom switch
        {
            FillFrom.right => new SKRect(width * (1 - share), 0, width, height),
            FillFrom.bottom => new SKRect(0, height * (1 - share), width, height),
            FillFrom.top => new SKRect(0, 0, width, height * share),
            _ => new SKRect(0, 0, width * share, height),
        };
    }
}
