namespace Orvo.Engine;

/// <summary>What layouts ask of a text. They ask at each step, so the answers are kept.</summary>
public partial class Text : IContent
{
    (int Version, TextFormat Format, float Length) _width, _height;

    public float PreferredWidth => Measure(0, ref _width, static extent => extent.X);

    public float PreferredHeight(float width) => Measure(width, ref _height, static extent => extent.Y);

    float Measure(float width, ref (int Version, TextFormat Format, float Length) last, Func<System.Numerics.Vector2, float> length)
    {
        var format = FormatFor(width, 0);
        if (last.Version != _version || last.Format != format)
            last = (_version, format, length(Measure(width)));
        return last.Length;
    }
}
