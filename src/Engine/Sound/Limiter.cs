namespace Orvo.Engine;

/// <summary>
/// A look-ahead limiter: it turns the sum down before it would be cut off. It hands out each chunk one chunk (3 ms) later, so
/// that the volume has already slid down when the loud one comes.
/// </summary>
sealed class Limiter
{
    const float Ceiling = 0.97f;
    /// <summary>The share of the missing volume that comes back with each chunk: full volume in about half a second.</summary>
    const float Recovery = 0.012f;

    readonly float[] _held = new float[Mixer.Chunk * 2];
    float _heldLimit = 1, _gain = 1;

    public void Apply(Span<float> chunk)
    {
        float peak = 0;
        foreach (float sample in chunk)
            peak = MathF.Max(peak, MathF.Abs(sample));
        float limit = peak > Ceiling ? Ceiling / peak : 1;

        float end = MathF.Min(MathF.Min(limit, _heldLimit), _gain + (1 - _gain) * Recovery);
        float step = (end - _gain) * 2 / chunk.Length;
        for (int i = 0; i < chunk.Length; i += 2, _gain += step)
        {
            (_held[i], chunk[i]) = (chunk[i], _held[i] * _gain);
            (_held[i + 1], chunk[i + 1]) = (chunk[i + 1], _held[i + 1] * _gain);
        }
        _heldLimit = limit;
        _gain = end;
    }
}
