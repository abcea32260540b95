namespace Orvo.Tween;

/// <summary>Marks the classes that authors of presentations may use, with a help text for their tools.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TweenDocumentAttribute(string document = "") : Attribute
{
    public string Document => document;
}
