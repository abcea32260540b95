namespace Orvo.Utils;

/// <summary>A row, banner or label that a screen makes from a template and fills with texts.</summary>
public class ElementBase : Component
{
    public Text?[] texts = [];

    public virtual IReadOnlyList<Text?> Texts => texts;

    /// <summary>Whether all that it needs is there.</summary>
    public virtual bool Valid => Array.TrueForAll(texts, static text => text.Exists);
}
