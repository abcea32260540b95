namespace Orvo.Engine;

/// <summary>A text that stands in space, on the object's own axes. It has one fixed number of pixels and is drawn smoothly at any distance.</summary>
public sealed class Text3D : SurfaceRenderer
{
    const float PixelsPerLetter = 48;

    public string text = "";

    /// <summary>The size of the letters, in units of the object.</summary>
    public float size = 1;

    public bool bold = true;

    /// <summary>The point of the text that lies on the object.</summary>
    public Alignment align = Alignment.Center;

    public Outline outline;

    readonly TextMesh _mesh = new();
    readonly Pose _pose = new();
    TextLayout? _layout;
    (string Text, TextFormat Format, TextPaint Paint, int Generation) _drawn;

    internal override (Vector2 Min, Vector2 Max)? Bounds
    {
        get
        {
            var layout = new TextLayout(World.The<Fonts>());
            layout.Set(text, Format);
            var min = -layout.Extent * new Vector2(align.X, 1 - align.Y);
            return (min, min + layout.Extent);
        }
    }

    TextFormat Format => new(size, size * 1.2f) { IsBold = bold, Align = align };

    internal override void Draw(DrawView view)
    {
        if (text.Length == 0 || size <= 0)
            return;
        var fonts = World.The<Fonts>();
        var format = Format;
        var paint = new TextPaint(color) { Outline = outline };
        var wanted = (text, format, paint, view.Glyphs.Generation);
        float scale = PixelsPerLetter / size;
        if (_drawn != wanted)
        {
            _layout ??= new TextLayout(fonts);
            _layout.Set(text, format);
            _mesh.Build(_layout, paint, view.Glyphs, scale, isSharp: false, fonts.CapitalHeight);
            _drawn = wanted;
        }

        var place = view.Canvas == null ? _pose.Between(Object.Matrix, Clock.Step, view.Progress) : Object.Matrix * view.ToRaster;
        _mesh.Draw(view, view.OrderOf(order, place.Translation), Matrix4x4.CreateScale(1 / scale, -1 / scale, 1) * place);
    }
}
