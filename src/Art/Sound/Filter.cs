namespace Orvo.Art;

/// <summary>A state variable filter: low-pass, band-pass and high-pass at once. It stays stable while its frequency moves.</summary>
struct Filter
{
    float _first, _second, _slope, _damping, _a1, _a2, _a3;

    public float Low { get; private set; }
    public float Band { get; private set; }
    public readonly float High(float input) => input - _damping * Band - Low;

    /// <param name="frequency">The frequency, divided by the sample rate.</param>
    /// <param name="resonance">The resonance. 0.7 is flat, more rings.</param>
    public void Tune(float frequency, float resonance = 0.7f)
    {
        _slope = MathF.Tan(MathF.PI * Math.Clamp(frequency, 0.0001f, 0.49f));
        _damping = 1 / resonance;
        _a1 = 1 / (1 + _slope * (_slope + _damping));
        _a2 = _slope * _a1;
        _a3 = _slope * _a2;
    }

    public void Run(float input)
    {
        float third = input - _second;
        Band = _a1 * _first + _a2 * third;
        Low = _second + _a2 * _first + _a3 * third;
        _first = 2 * Band - _first;
        _second = 2 * Low - _second;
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
