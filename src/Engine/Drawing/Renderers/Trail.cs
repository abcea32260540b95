namespace Orvo.Engine;

/// <summary>
/// The trace of light that a blade leaves: a strip through all places where it was a moment ago. The picture's left edge lies
/// at the blade, its upper edge at the tip.
/// </summary>
public sealed class Trail : SurfaceRenderer
{
    /// <summary>The number of strips between two steps, so that a fast swing is round.</summary>
    const int Pieces = 10;

    /// <summary>The lower end of the blade, on the object's own axes.</summary>
    public Vector3 foot;

    /// <summary>The upper end of the blade.</summary>
    public Vector3 tip = Vector3.UnitY;

    /// <summary>The seconds of game time after which the trace has faded.</summary>
    public float time = 0.2f;

    /// <summary>The share of its width that it has lost at its end: a crescent instead of a band.</summary>
    public float taper;

    /// <summary>The places where the blade was, the oldest first.</summary>
    readonly List<Sample> _samples = [];

    public Trail() => material = "Additive";

    /// <summary>Whether the trace grows. If not, what is there fades.</summary>
    public bool IsDrawing { get; set; } = true;

    /// <summary>Drops the trace, for instance where the object has jumped.</summary>
    public void Clear() => _samples.Clear();

    protected internal override void OnDisabled() => Clear();

    protected internal override void OnLateUpdate()
    {
        double now = Clock.Time;
        int faded = 0;
        while (faded < _samples.Count && now - _samples[faded].Time > time)
            faded++;
        _samples.RemoveRange(0, faded);
        if (!IsDrawing)
            return;
        ref readonly var place = ref Object.Matrix;
        var sample = new Sample(place.Translation, Vector3.Transform(foot, place), Vector3.Transform(tip, place), now);
        if (_samples.Count > 0 && _samples[^1] with { Time = now } == sample)
            _samples[^1] = sample; // a blade that rests leaves no trace
        else
            _samples.Add(sample);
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

        uint TintAt(double then) => material.TintOf(color, opacity * Math.Clamp(1 - (float)(Clock.Time - then) / time, 0, 1));
    }

    /// <summary>Finds where the blade was between two steps. It has turned about its grip meanwhile, so its ends have moved on arcs, not straight.</summary>
    Sample At(float place)
    {
        int i = Math.Min((int)place, _samples.Count - 2);
        float share = place - i;
        Sample from = _samples[i], to = _samples[i + 1];
        var grip = Vector3.Lerp(from.Grip, to.Grip, share);
        var end = grip + Arc(from.Tip - from.Grip, to.Tip - to.Grip, share);
        var start = grip + Arc(from.Foot - from.Grip, to.Foot - to.Grip, share);
        float lost = taper * (1 - place / (_samples.Count - 1));
        return new Sample(grip, Vector3.Lerp(start, end, lost), end, double.Lerp(from.Time, to.Time, share));
    }

    /// <summary>Turns evenly from one direction to another (a spherical interpolation).</summary>
    static Vector3 Arc(Vector3 from, Vector3 to, float share)
    {
        float start = from.Length(), end = to.Length();
        float angle = start * end > 1e-9f ? MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / (start * end), -1, 1)) : 0;
        if (angle < 0.02f)
            return Vector3.Lerp(from, to, share);
        var way = from / start * MathF.Sin((1 - share) * angle) + to / end * MathF.Sin(share * angle);
        return way / MathF.Max(1e-6f, way.Length()) * float.Lerp(start, end, share);
    }

    readonly record struct Sample(Vector3 Grip, Vector3 Foot, Vector3 Tip, double Time);
}
