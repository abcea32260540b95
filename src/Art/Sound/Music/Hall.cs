namespace Orvo.Art;

/// <summary>
/// The echo of a hall, made by a feedback delay network: eight paths of different length that feed each other and lose their highs on
/// the way.
/// </summary>
sealed class Hall
{
    static readonly float[] Lengths = [0.0317f, 0.0371f, 0.0411f, 0.0437f, 0.0531f, 0.0597f, 0.0673f, 0.0719f];

    readonly float[][] _paths;
    readonly float[] _gains, _dulled = new float[Lengths.Length];
    readonly int[] _places = new int[Lengths.Length];

    /// <param name="seconds">The seconds until the echo has faded to a thousandth.</param>
    public Hall(int rate, float seconds)
    {
        _paths = [.. Lengths.Select(length => new float[(int)(length * rate)])];
        _gains = [.. _paths.Select(path => MathF.Pow(0.001f, path.Length / (seconds * rate)))];
    }

    public (float Left, float Right) Next(float left, float right)
    {
        float sum = 0, outLeft = 0, outRight = 0;
        Span<float> heard = stackalloc float[Lengths.Length];
        for (int i = 0; i < heard.Length; i++)
        {
            _dulled[i] += (_paths[i][_places[i]] - _dulled[i]) * 0.55f;
            heard[i] = _dulled[i] * _gains[i];
            sum += heard[i];
        }
        for (int i = 0; i < heard.Length; i++)
        {
            bool isLeft = i % 2 == 0;
            int sign = i % 4 < 2 ? 1 : -1;
            if (isLeft)
                outLeft += heard[i] * sign;
            else
                outRight += heard[i] * sign;
            _paths[i][_places[i]] = heard[i] - sum * 2 / Lengths.Length + (isLeft ? left : right);
            _places[i] = (_places[i] + 1) % _paths[i].Length;
        }
        return (outLeft * 0.5f, outRight * 0.5f);
    }
}
