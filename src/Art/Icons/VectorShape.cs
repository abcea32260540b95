namespace Orvo.Art;

/// <summary>An icon, frame or small picture from <c>assets/Art/shapes</c>, whose README explains the format. Crisp at any size.</summary>
public sealed class VectorShape
{
    static readonly Lazy<Dictionary<string, VectorShape>> all = new(() =>
        Assets.TextFiles("Art/shapes/").SelectMany(file => VectorShapeReader.Read(file, Assets.Lines(file))).ToDictionary());

    readonly IReadOnlyList<VectorLayer> _layers;

    /// <summary>The place where it is pulled apart to become larger: what lies beyond moves along. Null for shapes that are scaled.</summary>
    readonly SKPoint? _grow;

    internal VectorShape(string name, SKSize size, SKPoint? grow, IReadOnlyList<VectorLayer> layers)
    {
        Name = name;
        Size = size;
        _grow = grow;
        _layers = layers;
    }

    public static IEnumerable<string> Names => all.Value.Keys;

    /// <param name="name">The name, such as <c>icon/home</c>, <c>ui/button</c> or <c>picture/crystal</c>.</param>
    public static VectorShape? Find(string name) => all.Value.GetValueOrDefault(name);

    public string Name { get; }

    /// <summary>The size that the shape was drawn for.</summary>
    public SKSize Size { get; }

    /// <summary>The distance that shadows and glow reach beyond its rectangle.</summary>
    public float Margin => _layers.Max(layer =>
    {
        var box = layer.Path.Bounds;
        return Math.Max(Math.Max(-box.Left, -box.Top), Math.Max(box.Right - Size.Width, box.Bottom - Size.Height)) + 2.5f * layer.Blur
            + (layer.Stroke == VectorStroke.Line ? layer.Width / 2 : 0);
    });

    /// <summary>
    /// The width of the left and right part that keep their shape when it grows wider, while all between them stays even. 0 when
    /// there are none.
    /// </summary>
    public float Ends => _grow is { } from && !_layers.Any(layer => layer.Across) ? Math.Max(from.X, Size.Width - from.X) : 0;

    /// <param name="tint">The colour of the layers that leave theirs open.</param>
    /// <param name="unit">The number of pixels for a unit, so that lines and corners of growing frames keep their weight.</param>
    public void Draw(SKCanvas canvas, SKRect area, SKColor tint, float unit = 1)
    {
        float scale = _grow is null ? Math.Min(area.Width / Size.Width, area.Height / Size.Height) : unit;
        var (width, height) = _grow is null ? (Size.Width, Size.Height) : (area.Width / unit, area.Height / unit);
        canvas.Save();
        canvas.Translate(area.MidX - width * scale / 2, area.MidY - height * scale / 2);
        canvas.Scale(scale);
        foreach (var layer in _layers)
            layer.Draw(canvas, Size, _grow, width, height, tint);
        canvas.Restore();
    }
}
