namespace Orvo.Engine;

/// <summary>Tells layouts how much room a text needs. They ask at each step, so the answers are kept.</summary>
public partial class Text : IContent
{
    (int Version, TextFormat Format, Vector2 Extent) _unwrapped, _wrapped;

    public float PreferredWidth => Measure(0, ref _unwrapped).X;

    public float PreferredHeight(float width) => Measure(width, ref _wrapped).Y;

    internal override bool IsInTheWay => _length > 0;

    /// <summary>The rectangle of the text. Where its box has no width or no height, that of its letters counts.</summary>
    internal override (Vector2 Min, Vector2 Max)? Bounds
    {
        get
        {
            var box = Object.Box!;
            var beyond = new Vector2(box.Width > 0 ? 0 : Layout.Extent.X, box.Height > 0 ? 0 : Layout.Extent.Y);
            var min = box.Min - beyond * new Vector2(align.X, 1 - align.Y);
            return (min, min + box.Size + beyond);
        }
    }

    /// <summary>The text as a player reads it, without its tags.</summary>
    public string Letters
    {
        get
        {
            string seen = shown < _length ? text[..shown] : text;
            return plain || !seen.Contains('<') ? seen : TextTags.Strip(seen, _fonts);
        }
    }

    Vector2 Measure(float width, ref (int Version, TextFormat Format, Vector2 Extent) last)
    {
        var format = FormatFor(width, 0);
        if (last.Version != _version || last.Format != format)
            last = (_version, format, Measure(width));
        return last.Extent;
    }
}
