namespace Orvo.Engine;

using System.Numerics;

/// <summary>What layouts ask of a text. They ask at each step, so the answers are kept.</summary>
public partial class Text : IContent
{
    (int Version, TextFormat Format, Vector2 Extent) _unwrapped, _wrapped;

    public float PreferredWidth => Measure(0, ref _unwrapped).X;

    public float PreferredHeight(float width) => Measure(width, ref _wrapped).Y;

    internal override bool IsInTheWay => _length > 0;

    Vector2 Measure(float width, ref (int Version, TextFormat Format, Vector2 Extent) last)
    {
        var format = FormatFor(width, 0);
        if (last.Version != _version || last.Format != format)
            last = (_version, format, Measure(width));
        return last.Extent;
    }
}
