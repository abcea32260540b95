namespace Orvo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// The trace of light that a blade leaves: a strip through all places where it was a moment ago. The picture's left edge lies
/// at the blade, its upper edge at the tip.
/// </summary>
public sealed class Trail : SurfaceRenderer
{
    /// <summary>Strips between two steps, so that a fast swing is round.</summary>
    const int Pieces = 4;

    /// <summary>The ends of the blade, on the object's own axes.</summary>
    public Vector3 foot, tip = Vector3.UnitY;

    /// <summary>Seconds of game time after which the trace has faded.</summary>
    public float time = 0.2f;

    /// <summary>Oldest first.</summary>
    readonly List<Sample> _samples = [];

    public Trail() => material = "Additive";

    /// <summary>Off: what is there fades, and nothing new is added.</summary>
    public bool IsDrawing { get; set; } = true;

    /// <summary>Starts anew, for instance where the object has jumped.</summary>
    public void Clear() => _samples.Clear();

    protected internal override void OnDisabled() => Clear();

    protected internal override void OnLateUpdate()
    {
        int old = 0;
        while (old < _samples.Count && Clock.Time - _samples[old].Time > time)
            old++;
        _samples.RemoveRange(0, old);
        if (!IsDrawing)
            return;
        ref readonly var place = ref Object.Matrix;
        _samples.Add(new Sample(Vector3.Transform(foot, place), Vector3.Transform(tip, place), Clock.Time));
    }

    internal override void Draw(DrawView view)
    {
        if (_samples.Count < 2)
            return;
        var material = Material;
        var area = view.FindWhole(texture, repeats: false);
        if (!area.IsReady)
            return;

        int count = (_samples.Count - 1) * Pieces;
        var strip = Add(view, material, area, _samples[^1].Tip, count, isSmooth: true);
        float opacity = view.Opacity;
        var before = At(0);
        for (int i = 0; i < count; i++)
        {
            var after = At((i + 1) / (float)Pieces);
            ref var corners = ref strip[i];
            corners.TopLeft.Position = before.Tip;
            corners.BottomLeft.Position = before.Foot;
            corners.BottomRight.Position = after.Foot;
            corners.TopRight.Position = after.Tip;
            corners.Paint(area.Cut(new SKRect(1 - i / (float)count, 0, 1 - (i + 1f) / count, 1)), 0);
            corners.TopLeft.Uv2.X = corners.BottomLeft.Uv2.X = corners.TopRight.Uv2.X = corners.BottomRight.Uv2.X = 0.5f; // smooth only along the strip
            corners.TopLeft.Tint = corners.BottomLeft.Tint = TintAt(before.Time);
            corners.TopRight.Tint = corners.BottomRight.Tint = TintAt(after.Time);
            if (view.Canvas != null)
                corners.Transform(view.ToRaster);
            before = after;
        }

        strip[^1].TopRight.Uv2.X = strip[^1].BottomRight.Uv2.X = 1; // and at the blade

        uint TintAt(double then)
        {
            uint tint = color.ToTint(opacity * Math.Clamp(1 - (float)(Clock.Time - then) / time, 0, 1));
            return material.IsAdditive ? tint & 0x00FFFFFF : tint;
        }
    }

    /// <summary>A point of the smooth curve through all samples.</summary>
    Sample At(float place)
    {
        int i = Math.Min((int)place, _samples.Count - 2);
        float share = place - i;
        Sample a = _samples[Math.Max(0, i - 1)], b = _samples[i], c = _samples[i + 1], d = _samples[Math.Min(_samples.Count - 1, i + 2)];
        return new Sample(
            Curve(a.Foot, b.Foot, c.Foot, d.Foot, share), Curve(a.Tip, b.Tip, c.Tip, d.Tip, share), double.Lerp(b.Time, c.Time, share));
    }

    static Vector3 Curve(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share)
    {
        float square = share * share, cube = square * share;
        return 0.5f * (2 * b + (c - a) * share + (2 * a - 5 * b + 4 * c - d) * square + (3 * b - a - 3 * c + d) * cube);
    }

    readonly record struct Sample(Vector3 Foot, Vector3 Tip, double Time);
}
