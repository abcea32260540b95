namespace Orvo.Tween;

/// <summary>Sample values that the author of a presentation keeps with it. The game never reads them.</summary>
public sealed class TweenDebugData
{
    public StringAndStringPair[] variables = [];
    public StringAndObjectPair[] textures = [];
}

public abstract class KeyAndValuePairBase<TKey, TValue>(TKey? key, TValue? value)
{
    public TKey? Key = key;
    public TValue? Value = value;
}

public sealed class StringAndStringPair(string? key, string? value) : KeyAndValuePairBase<string, string>(key, value)
{
    public StringAndStringPair() : this(null, null)
    {
    }
}

public sealed class StringAndObjectPair(string? key, Picture? value) : KeyAndValuePairBase<string, Picture>(key, value)
{
    public StringAndObjectPair() : this(null, null)
    {
    }
}
