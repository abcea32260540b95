namespace Orvo.Engine;

/// <summary>Where the object for this field is, when the template doesn't say: else it has the field's own name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtAttribute(string path) : Attribute
{
    public string Path => path;
}
