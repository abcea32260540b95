namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>A value as a file has it: an attribute, or the elements of one name.</summary>
readonly record struct Written(List<XObject> Sources, FileScope Scope)
{
    public XObject Source => Sources[0];

    public string Text => Scope.Read((XAttribute)Source);
}
