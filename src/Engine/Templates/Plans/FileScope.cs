namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>What the elements of one file know of each other, and the number of the repetition that they are in.</summary>
/// <param name="Root">What a path with a leading slash begins at.</param>
sealed record FileScope(ObjectPlan Root, Dictionary<string, ComponentPlan> Ids, string Number = "")
{
    public FileScope(ObjectPlan root) : this(root, [])
    {
    }

    public string Read(XAttribute attribute) => attribute.Value.Replace("{n}", Number);
}
