namespace Orvo.Engine;

using System.Globalization;
using System.Xml.Linq;

/// <summary>Turns a file, with all it reuses, into a plan. Mistakes are reported with file and line, and the rest is read all the same.</summary>
sealed partial class TemplateReader(TemplateFiles files, TypeNames types, ValueReaders readers, TemplateTexts texts, Action<string> report)
{
    const int DeepestNesting = 32, DeepestTree = 200, MostObjects = 20_000;

    readonly HashSet<string> _mistakes = [];
    int _objects, _records;
    bool _isTooDeep;

    /// <summary>Whether a text without a translation is a mistake.</summary>
    public bool ChecksTexts { get; init; }

    public ObjectPlan Read(string path, XElement file)
    {
        var root = new ObjectPlan(Path.GetFileName(path), null);
        if (file.Name.LocalName == "object")
            Fill(root, file, new FileScope(root), depth: 0);
        else
            Report(file, $"'{file.Name.LocalName}' is no object");
        Finish(root);
        return root;
    }

    /// <summary>Reads a stored record.</summary>
    public RecordValue? ReadData(XElement file)
    {
        try
        {
            if (file.Name.LocalName != "data")
                throw new TemplateException($"'{file.Name.LocalName}' is no stored record");
            var type = TemplateType.Of(types.Record((string?)file.Attribute("type") ?? ""));
            var root = new ObjectPlan("", null);
            return ReadRecord(type, file, root, new FileScope(root));
        }
        catch (TemplateException e)
        {
            Report(file, e.Message);
            return null;
        }
    }

    void Fill(ObjectPlan plan, XElement element, FileScope scope, int depth)
    {
        if (++_objects == MostObjects)
            Report(element, $"there are more than {MostObjects} objects");
        if (plan.Depth == DeepestTree)
            Report(element, $"there are more than {DeepestTree} objects one in another");
        if (_objects >= MostObjects || plan.Depth >= DeepestTree)
            return;
        if (element.Attribute("from") is { } from)
            Reuse(plan, from, scope, depth);

        // What came with "from" is changed; what this file repeats is added.
        var oldChildren = plan.Children.ToList();
        var oldComponents = plan.Components.ToList();
        ForgetOldPlace(plan.Written, element);
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName == "name")
                plan.Name = scope.Read(attribute);
            else if (attribute.Name.LocalName is not ("from" or "repeat"))
                plan.Written[attribute.Name.LocalName] = new Written([attribute], scope);
        }

        foreach (var item in element.Elements())
        {
            if (item.Name.LocalName != "object")
                AddComponent(plan, item, scope, oldComponents);
            else
                foreach (var inner in Repeat(item, scope))
                    Fill(Take(oldChildren, plan, item.Attribute("name") is { } name ? inner.Read(name) : ""), item, inner, depth);
        }
    }

    void Reuse(ObjectPlan plan, XAttribute from, FileScope scope, int depth)
    {
        string path = scope.Read(from);
        if (depth == DeepestNesting && !_isTooDeep)
        {
            // A file that contains itself twice would double at every turn: so the whole copy ends here.
            _isTooDeep = true;
            Report(from, $"'{path}' nests deeper than {DeepestNesting}");
        }

        // The root's "from" makes a variant, which may name the same components. Other copies keep their names to themselves.
        if (!_isTooDeep && files.Open(path, from) is { } file)
            Fill(plan, file, from.Parent!.Parent == null ? scope : new FileScope(plan), depth + 1);
        else if (!_isTooDeep)
            plan.MissingFile = path;
        if (depth == 0)
            _isTooDeep = false;
    }

    static ObjectPlan Take(List<ObjectPlan> old, ObjectPlan parent, string name)
    {
        if (old.Find(child => child.Name == name) is { } found)
        {
            old.Remove(found);
            return found;
        }

        var added = new ObjectPlan(name, parent);
        parent.Children.Add(added);
        return added;
    }

    void AddComponent(ObjectPlan plan, XElement element, FileScope scope, List<ComponentPlan> old)
    {
        TemplateType type;
        try
        {
            type = TemplateType.Of(types.Component(element.Name.LocalName));
        }
        catch (TemplateException e)
        {
            Report(element, e.Message);
            return;
        }

        var component = old.Find(component => component.Type == type);
        if (component != null)
            old.Remove(component);
        else
        {
            component = new ComponentPlan(type, plan, element);
            plan.Components.Add(component);
        }

        if (element.Attribute("id") is { } id)
            scope.Ids[scope.Read(id)] = component;
        foreach (var (name, written) in WrittenIn(element, type, scope))
            component.Written[name] = written;
    }

    /// <summary>Collects what an element says by name: each attribute, and all inner elements of one name together.</summary>
    static Dictionary<string, Written> WrittenIn(XElement element, TemplateType type, FileScope scope)
    {
        var written = new Dictionary<string, Written>();
        foreach (var attribute in element.Attributes())
        {
            // Both name the element itself, unless the type has such a field.
            string name = attribute.Name.LocalName;
            if (name is not ("id" or "type") || type.Find(name) != null)
                written[name] = new Written([attribute], scope);
        }

        foreach (var group in element.Elements().GroupBy(static inner => inner.Name.LocalName))
            written[group.Key] = new Written([.. group], scope);
        return written;
    }

    /// <summary>Finds how often an element is repeated: "1-5,7-11" gives ten objects, each with its number in place of {n}.</summary>
    IEnumerable<FileScope> Repeat(XElement element, FileScope scope)
    {
        if (element.Attribute("repeat") is not { } repeat)
            return [scope];
        var numbers = new List<int>();
        foreach (string range in scope.Read(repeat).Split(','))
        {
            string[] ends = range.Split('-');
            if (ends.Length > 2
                || !int.TryParse(ends[0], CultureInfo.InvariantCulture, out int first)
                || !int.TryParse(ends[^1], CultureInfo.InvariantCulture, out int last)
                || last < first || numbers.Count + (long)last - first >= MostObjects)
            {
                Report(repeat, $"'{range}' is no range of numbers such as 1-5");
                return [];
            }

            numbers.AddRange(Enumerable.Range(first, last - first + 1));
        }

        return numbers.Select(number => scope with { Number = $"{number}" });
    }

    /// <summary>Reports a mistake. A file that is reused many times has its mistakes only once.</summary>
    void Report(XObject? source, string message)
    {
        if (_mistakes.Add(TemplateFiles.PlaceOf(source) + message))
            report(TemplateFiles.PlaceOf(source) + message);
    }
}
