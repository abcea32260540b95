namespace Orvo.Engine;

/// <summary>
/// A keyframe curve: values at times, with an ease between them. Files write "0:0 0.2:1 out": an easing word holds for all keys
/// before it, back to the last such word. Before the first key and after the last one the value stays.
/// </summary>
public sealed class Curve
{
    readonly List<Key> _keys = [];

    public Curve(params ReadOnlySpan<(float Time, float Value)> keys)
    {
        foreach (var (time, value) in keys)
            _keys.Add(new Key(time, new Vector4(value), Ease.Linear));
    }

    internal Curve(IEnumerable<Key> keys) => _keys.AddRange(keys);

    /// <summary>The time of the last key.</summary>
    public float Length => _keys.Count == 0 ? 0 : _keys[^1].Time;

    internal IReadOnlyList<Key> Keys => _keys;

    public static Curve Parse(string text) => Parse(text, static value => new Vector4(ValueReaders.Number(value)));

    public float At(float time) => ValueAt(time).X;

    internal static Curve Parse(string text, Func<string, Vector4> read)
    {
        var curve = new Curve();
        int eased = 0;
        foreach (string part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = part.IndexOf(':');
            if (colon > 0)
            {
                float time = ValueReaders.Number(part[..colon]);
                if (time < curve.Length)
                    throw new TemplateException($"'{part}' comes too late");
                curve._keys.Add(new Key(time, read(part[(colon + 1)..]), Ease.Linear));
                continue;
            }

            var ease = EaseOf(part);
            for (; eased < curve._keys.Count; eased++)
                curve._keys[eased] = curve._keys[eased] with { Ease = ease };
        }

        return curve._keys.Count > 0 ? curve : throw new TemplateException($"'{text}' has no keys such as 0.2:1");
    }

    internal Vector4 ValueAt(float time)
    {
        if (_keys.Count == 0)
            return default;
        int next = 0;
        while (next < _keys.Count && _keys[next].Time <= time)
            next++;
        if (next == 0 || next == _keys.Count)
            return _keys[Math.Max(0, next - 1)].Value;
        var from = _keys[next - 1];
        var to = _keys[next];
        return Vector4.Lerp(from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }

    static Ease EaseOf(string word) => word switch
    {
        "in" => Ease.CubicIn,
        "out" => Ease.CubicOut,
        "inout" => Ease.CubicInOut,
        _ => char.IsLetter(word[0]) && Enum.TryParse<Ease>(word, ignoreCase: true, out var ease) ? ease
            : throw new TemplateException($"'{word}' is neither a key such as 0.2:1 nor an easing word"),
    };

    /// <param name="Ease">The way in which the value comes here from the key before.</param>
    internal readonly record struct Key(float Time, Vector4 Value, Ease Ease);
}
