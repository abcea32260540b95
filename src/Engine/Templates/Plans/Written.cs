namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>A value as a file has it: an attribute, or the elements of one name.</summary>
readonly record struct Written(List<XObject> Sources, FileScope Scope)
{
    public XObject Source => Sources[0];

    public string Text => Scope.Read((XAttribute)Source);
}

/// <summary>What the elements of one file know of each other, and the number of the repetition that they are in.</summary>
/// <param name="Root">What a path with a leading slash begins at.</param>
sealed record FileScope(ObjectPlan Root, Dictionary<string, ComponentPlan> Ids, string Number = "")
{
    public FileScope(ObjectPlan root) : this(root, [])
    {
    }

    public string Read(XAttribute attribute) => attribute.Value.Replace("{n}", Number);
}
