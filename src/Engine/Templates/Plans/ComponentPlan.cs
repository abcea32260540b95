namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>A component of a template: its type, and what its fields get.</summary>
sealed class ComponentPlan(TemplateType type, ObjectPlan item, XObject? source = null)
{
    public TemplateType Type => type;

    public ObjectPlan Object => item;

    /// <summary>Where a file first names it; null for the copy of a living one.</summary>
    public XObject? Source => source;

    public List<Setting> Settings { get; set; } = [];

    /// <summary>What the files say; later ones replace earlier ones.</summary>
    public Dictionary<string, Written> Written { get; } = [];

    /// <summary>Its number in the template.</summary>
    public int Index { get; set; }
}
