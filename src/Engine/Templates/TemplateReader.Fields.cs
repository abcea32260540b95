/*
 * Turns what Fill has gathered as written text and elements into planned values, once the whole
 * tree stands. Finish goes down from the root, and ReadSettings does the work for a component or
 * record: it sends what is written through ReadValue, then lets FindByName look for the open
 * fields. ReadValue leads to ReadText for attributes and to ReadRecord for elements, which comes
 * back to ReadSettings for the inner fields. The methods below throw TemplateException, and
 * ReadSettings catches it per field, so a mistake costs one field and the rest is still read.
 */
namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>Fills the fields of components: from what is written, or from the names of objects.</summary>
sealed partial class TemplateReader
{
    (XObject Source, string Field) _reading;

    /// <summary>Reads the values of an object and of all below it. They may point anywhere in the template, so all of it must be known.</summary>
    void Finish(ObjectPlan plan)
    {
        // Goes before the children, since a child's cell looks upwards for a Grid that this call
        // has set on an object above it.
        ReadObject(plan);
        foreach (var component in plan.Components)
            component.Settings = ReadSettings(component.Type, component.Written, plan, component.Source);
        // MissingFile is set when the file named by "from" could not be opened. An object that has
        // a component derived from Renderer is left as it is.
        if (plan.MissingFile is { } file && !plan.Components.Exists(static component => component.Type.Type.IsSubclassOf(typeof(Renderer))))
            plan.ShowMissing(file);
        foreach (var child in plan.Children)
            Finish(child);
    }

    /// <summary>Reads a record. It may hold others, or name files with others, and even itself.</summary>
    RecordValue ReadRecord(TemplateType type, XElement element, ObjectPlan item, FileScope scope)
    {
        // The count also runs through stored files that name each other, which would otherwise
        // call one another without end. With 32 records open the next one throws, before the count
        // is raised, so it stays balanced.
        if (_records == DeepestNesting)
            throw new TemplateException($"records nest deeper than {DeepestNesting}");
        _records++;
        var settings = ReadSettings(type, WrittenIn(element, type, scope), item, element);
        _records--;
        return new RecordValue(type, settings);
    }

    /// <summary>
    /// The order of the result matters: plain written fields, then fields found by name, then page
    /// texts and events.
    /// </summary>
    List<Setting> ReadSettings(TemplateType type, Dictionary<string, Written> written, ObjectPlan item, XObject? source)
    {
        // What is shown for a page and what is called come last: setting another field must not raise an event yet.
        List<Setting> settings = [], last = [];
        foreach (var (name, value) in written)
        {
            // Kept for ReadFixed, which reports a mistake without throwing and so has to know the
            // place and field by itself.
            _reading = (value.Source, $"{type.Name}.{name}");
            try
            {
                // This does not use up the name: "page" is looked up as a field of its own just
                // below as well.
                if (name == "page" && type.Find("text") is { } shown)
                    last.Add(new Setting(shown, new PageTextValue(value.Text, texts)));
                if (type.Find(name) is { } member)
                    (member.Type.IsSubclassOf(typeof(EventList)) ? last : settings).Add(new Setting(member, ReadValue(member, value, item)));
                else
                    Report(value.Source, $"{type.Name} has no field '{name}'");
            }
            catch (Exception e) when (e is TemplateException or FormatException or ArgumentException or OverflowException)
            {
                // The setting was not added, as the exception came before Add. The loop goes on
                // with the next field.
                Report(value.Source, $"{type.Name}.{name}: {e.Message}");
            }
        }

        foreach (var open in type.Open)
        {
            // A field that was written with a mistake still counts as written, so it is neither
            // searched for nor reported twice.
            if (!written.ContainsKey(open.Member.Name) && FindByName(type, open, item, source) is { } found)
                settings.Add(new Setting(open.Member, found));
        }

        settings.AddRange(last);
        return settings;
    }

    /// <summary>Fills a field that the file leaves open with the object of its own name.</summary>
    PlannedValue? FindByName(TemplateType owner, TemplateType.OpenField open, ObjectPlan item, XObject? source)
    {
        var (member, name, mustBeSet) = open;
        // What Find gives for the name wins, even if others below are called the same. Otherwise
        // the name must be unique in Below: with two objects called "Icon", found has two entries
        // and nothing is chosen.
        List<ObjectPlan> found = item.Find(name) is { } direct ? [direct] : [.. item.Below.Where(below => below.Name == name)];
        if (found is [var only])
        {
            if (member.Type == typeof(SceneObject))
                return new ObjectValue(only);
            // The first component that fits is taken, in the order of the object's list.
            if (only.Components.Find(component => component.Type.Type.IsAssignableTo(member.Type)) is { } component)
                return new ComponentValue(component);
            if (readers.IsRecord(member.Type))
            {
                // Filled in turn from what lies below its object.
                var type = TemplateType.Of(member.Type);
                // With nothing written, just the type's open fields are filled, searched from the
                // found object instead of item. The source is handed on so that a mistake still
                // has a place in the file.
                return new RecordValue(type, ReadSettings(type, [], only, source));
            }
        }

        // Without this flag the field is left alone silently.
        if (mustBeSet)
        {
            Report(source, $"{owner.Name}.{member.Name} is not set" + found.Count switch
            {
                0 => "",
                1 => $", and '{name}' has no {member.Type.Name}",
                var count => $", and {count} objects are called '{name}'",
            });
        }

        return null;
    }

    /// <summary>
    /// An attribute is read as text; inner elements can only be records, one for a plain field or
    /// several for a list.
    /// </summary>
    PlannedValue ReadValue(TemplateMember member, Written written, ObjectPlan item)
    {
        if (written.Source is XAttribute)
            return ReadText(member.Type, written.Text, item, written.Scope);
        var itemType = TemplateMember.ItemTypeOf(member.Type);
        var type = itemType ?? member.Type;
        if (!readers.IsRecord(type))
            throw new TemplateException($"a {type.Name} is written as an attribute");
        // The cast holds because WrittenIn stores either a single attribute, handled above, or a
        // group of elements.
        var records = written.Sources.ConvertAll(PlannedValue (source) => ReadRecord(TemplateType.Of(type), (XElement)source, item, written.Scope));
        if (itemType != null)
            return new ListValue(member.Type, type, records);
        return records is [var only] ? only : throw new TemplateException("there can be only one");
    }

    /// <summary>
    /// The order of the cases decides: a type with a reader of its own is not split as a list, and
    /// a string starting with "@" never reaches the string reader.
    /// </summary>
    PlannedValue ReadText(Type type, string text, ObjectPlan item, FileScope scope)
    {
        if (type == typeof(string) && text is ['@', .. var key])
            return ReadKey(key);
        if (type.IsSubclassOf(typeof(EventList)))
            return ReadCalls(type.IsGenericType ? type.GetGenericArguments()[0] : null, text, item, scope);
        if (type == typeof(Template))
            return new FixedValue(files.Has(text) ? new Template(text) : throw new TemplateException($"there is no file '{text}.xml'"));
        if (readers.Find(type) is { } reader)
            return ReadFixed(reader, text);
        if (TemplateMember.ItemTypeOf(type) is { } itemType)
        {
            // Vectors use commas inside, so "1,2;3,4" gives the two items "1,2" and "3,4". Empty
            // parts are dropped, and an empty text gives an empty list.
            char separator = itemType.Name.StartsWith("Vector") ? ';' : ',';
            string[] parts = text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            return new ListValue(type, itemType, [.. parts.Select(part => ReadText(itemType, part, item, scope))]);
        }

        // With an id, the object is the one that holds the component.
        if (type == typeof(SceneObject))
            return new ObjectValue(text.StartsWith('#') ? FindComponent(typeof(Component), text, item, scope).Object : FindObject(text, item, scope));
        if (type.IsInterface || type.IsAssignableTo(typeof(Component)))
            return new ComponentValue(FindComponent(type, text, item, scope));
        if (!readers.IsRecord(type))
            throw new TemplateException($"a {type.Name} can't be written");
        // The text is the path of a file. ReadData gives it a root and scope of its own, so it
        // can't name objects of this template.
        var record = files.Open(text) is { } file ? ReadData(file) : null;
        if (record == null)
            throw new TemplateException($"'{text}' is no stored record");
        return record.Type.Type.IsAssignableTo(type) ? record : throw new TemplateException($"'{text}' is no {type.Name}");
    }

    /// <summary>
    /// If the exception brings a value to use instead, the mistake is reported and the field is
    /// still set. Without one it passes on to ReadSettings and the field is dropped.
    /// </summary>
    FixedValue ReadFixed(Func<string, object> reader, string text)
    {
        try
        {
            return new FixedValue(reader(text));
        }
        catch (TemplateException e) when (e.Instead != null)
        {
            Report(_reading.Source, $"{_reading.Field}: {e.Message}");
            return new FixedValue(e.Instead);
        }
    }

    TextValue ReadKey(string key)
    {
        if (ChecksTexts && texts.Localized is { } find && find(key) == null)
            throw new TemplateException($"there is no text '{key}'");
        // Looked up at each call, not now, so a change of language can show. Without a translation
        // the key itself is shown.
        return new TextValue(() => texts.Localized?.Invoke(key) ?? key);
    }

    /// <summary>
    /// One call that can't be resolved throws away all calls of this text, as the list is only
    /// handed over at the end.
    /// </summary>
    CallsValue ReadCalls(Type? own, string text, ObjectPlan item, FileScope scope)
    {
        var calls = new List<CallsValue.Call>();
        foreach (var (path, name, argument) in WrittenCall.ParseAll(text))
        {
            // Without an id it is the first component there that has the method.
            var target = path.StartsWith('#') ? FindComponent(typeof(Component), path, item, scope)
                : FindObject(path, item, scope).Components.Find(component => CallableMethods.Has(component.Type.Type, name))
                ?? throw new TemplateException($"'{path}' has no callable '{name}'");
            var method = CallableMethods.Find(target.Type.Type, name, argument != null, own);
            // The method's parameter decides how the argument is read, so it may be a path or a
            // list too.
            var value = argument == null ? null : ReadText(CallableMethods.ParameterOf(method)!, argument, item, scope);
            calls.Add(new CallsValue.Call(new ComponentValue(target), method, value));
        }

        return new CallsValue(calls);
    }

    /// <summary>
    /// A leading slash starts at the root of the file's scope, which for a copy inside a template
    /// is the copy itself; other paths start at item.
    /// </summary>
    static ObjectPlan FindObject(string path, ObjectPlan item, FileScope scope) =>
        (path.StartsWith('/') ? scope.Root : item).Find(path) ?? throw new TemplateException($"there is no object '{path}'");

    static ComponentPlan FindComponent(Type type, string path, ObjectPlan item, FileScope scope)
    {
        if (!path.StartsWith('#'))
        {
            return FindObject(path, item, scope).Components.Find(component => component.Type.Type.IsAssignableTo(type))
                ?? throw new TemplateException($"'{path}' has no {type.Name}");
        }

        // Ids are filled in while the tree is built, so a component may be named before it appears
        // in the file.
        if (!scope.Ids.TryGetValue(path[1..], out var component))
            throw new TemplateException($"no component has the id '{path[1..]}'");
        return component.Type.Type.IsAssignableTo(type) ? component : throw new TemplateException($"'{path}' is no {type.Name}");
    }
}
