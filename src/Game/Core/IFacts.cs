namespace Orvo.Core;

/// <summary>A screen that can say how it stands, as plain data: a battle its turn and units, an editor its grid.</summary>
public interface IFacts
{
    /// <summary>The facts: a tree of dictionaries with text keys, lists, texts, numbers, true, false and null.</summary>
    IReadOnlyDictionary<string, object?> Facts { get; }
}
