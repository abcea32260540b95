namespace Orvo.Engine;

/// <summary>Names the object that fills this field when the template doesn't say. Without it, that is the one with the field's own name.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtAttribute(string path) : Attribute
{
    public string Path => path;
}
