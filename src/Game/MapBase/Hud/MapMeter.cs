namespace Orvo.MapBase;

using Tween = Engine.Tween;

/// <summary>A number of the HUD that can run to a new value, with its maximum and a gauge if it has them.</summary>
sealed class MapMeter : Component
{
    const float RunTime = 0.2f;

    public Text Value = null!;
    public Gauge? Gauge;

    Tween? _run;

    /// <summary>Fills a gauge. A maximum of 0 gives an empty one.</summary>
    public static void Fill(Gauge gauge, double now, double max) => gauge.Jump(max > 0 ? (float)Math.Clamp(now / max, 0, 1) : 0);

    /// <summary>Shows a number at once. That also ends a run: what is shown last is what counts.</summary>
    public void Show(long now, long max = 0)
    {
        _run?.Stop();
        Write(now, now, max);
    }

    public void Run(long from, long to, long max = 0)
    {
        Show(from, max);

        // Only the difference is a fraction, so that large numbers end exactly.
        _run = Object.Count(1, 0, RunTime, rest => Write(to - (long)((to - from) * rest), to - (to - from) * (double)rest, max));
    }

    void Write(long number, double exact, long max)
    {
        if (Gauge == null)
        {
            Value.Set($"{number}");
            return;
        }

        Value.Set($"<b>{number}</b><color=#9AA7C7> / {max}</color>");
        Fill(Gauge, exact, max);
    }
}
