namespace Orvo.Art;

/// <summary>Low-pass, band-pass and high-pass at once; stays stable while its frequency moves.</summary>
struct Filter
{
    float first, second, slope, damping, a1, a2, a3;

    public float Low { get; private set; }
    public float Band { get; private set; }
    public readonly float High(float input) => input - damping * Band - Low;

    /// <param name="frequency">Divided by the sample rate.</param>
    /// <param name="resonance">0.7 is flat, more rings.</param>
    public void Tune(float frequency, float resonance = 0.7f)
    {
        slope = MathF.Tan(MathF.PI * Math.Clamp(frequency, 0.0001f, 0.49f));
        damping = 1 / resonance;
        a1 = 1 / (1 + slope * (slope + damping));
        a2 = slope * a1;
        a3 = slope * a2;
    }

    public void Run(float input)
    {
        var third = input - second;
        Band = a1 * first + a2 * third;
        Low = second + a2 * first + a3 * third;
        first = 2 * Band - first;
        second = 2 * Low - second;
    }

    public float LowPass(float input)
    {
        Run(input);
        return Low;
    }

    public float HighPass(float input)
    {
        Run(input);
        return High(input);
    }
}
