namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>The scope of names in one file: its ids, and the number of the repetition that an element is in.</summary>
/// <param name="Root">The object at which a path with a leading slash begins.</param>
sealed record FileScope(ObjectPlan Root, Dictionary<string, ComponentPlan> Ids, string Number = "")
{
    public FileScope(ObjectPlan root) : this(root, [])
    {
    }

    public string Read(XAttribute attribute) => attribute.Value.Replace("{n}", Number);
}
