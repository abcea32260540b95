namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>A component of a template: its type, and what its fields get.</summary>
sealed class ComponentPlan(TemplateType type, ObjectPlan item, XObject? source = null)
{
    public TemplateType Type => type;

    public ObjectPlan Object => item;

    /// <summary>The place where a file first names it. Null for the copy of a living component.</summary>
    public XObject? Source => source;

    public List<Setting> Settings { get; set; } = [];

    /// <summary>The values that the files give, by field. Later ones replace earlier ones.</summary>
    public Dictionary<string, Written> Written { get; } = [];

    /// <summary>The number of the component in the template.</summary>
    public int Index { get; set; }
}
