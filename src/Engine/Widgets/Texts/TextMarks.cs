namespace Orvo.Engine;

/// <summary>The caret and the selection of a text field, and the line under what an input method still shapes.</summary>
sealed class TextMarks : Graphic
{
    readonly List<(SKRect Area, Color Color)> _all = [];

    internal override bool IsInTheWay => false;

    internal override (Vector2 Min, Vector2 Max)? Bounds => null;

    public void Clear() => _all.Clear();

    /// <param name="area">An area in layout units from the upper left corner of the box, y down.</param>
    public void Add(SKRect area, Color color) => _all.Add((area, color));

    private protected override void Draw(DrawView view, in BoxPlace place)
    {
        foreach (var (area, color) in _all)
        {
            var pixels = new SKRect(area.Left * place.Scale, area.Top * place.Scale, area.Right * place.Scale, area.Bottom * place.Scale);
            pixels.Left = MathF.Round(pixels.Left);
            pixels.Right = Math.Max(pixels.Left + 1, MathF.Round(pixels.Right));
            var whole = SKRect.Create(place.Width, place.Height);
            new ImagePainter(view, place, color.ToTint(view.Opacity), whole).Draw(view.Textures.White, pixels, SKRect.Create(1, 1));
        }
    }
}
