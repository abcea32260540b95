namespace Orvo.Art;

enum Wave
{
    Sine,
    Triangle,
    Square,
    Saw,
    Noise,
}

/// <summary>A wave whose pitch may change with every sample. Corners that would give false tones are rounded by a PolyBLEP.</summary>
struct Oscillator(Wave wave, float phase = 0)
{
    float _phase = phase;

    /// <param name="step">The pitch, divided by the sample rate.</param>
    public float Next(float step)
    {
        float now = _phase;
        _phase += step;
        if (_phase >= 1)
            _phase -= MathF.Floor(_phase);
        return wave switch
        {
            Wave.Saw => 2 * now - 1 - Corner(now, step),
            Wave.Square => (now < 0.5f ? 1 : -1) + Corner(now, step) - Corner(now < 0.5f ? now + 0.5f : now - 0.5f, step),
            Wave.Triangle => 1 - 4 * MathF.Abs(now < 0.75f ? now - 0.25f : now - 1.25f),
            _ => MathF.Sin(now * MathF.Tau),
        };
    }

    static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}
