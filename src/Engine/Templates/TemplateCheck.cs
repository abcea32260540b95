/*
 * Opens each given path and picks the check by the name of the root element. Objects are read into
 * a plan, which CheckAnimators then walks to compare animators with their states files: the
 * objects, fields and methods that the states name, and the states that events play. Mistakes from
 * the files, the readers and the checks here all end in Report, so one mistake doesn't stop the
 * run.
 */
namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>
/// Reads every template, scene, stored record and states file, and collects what is wrong: each wrong type, field, path,
/// method, state, picture and text key, with file and line.
/// </summary>
sealed class TemplateCheck
{
    readonly TemplateFiles _files;
    readonly TypeNames _types;
    readonly ValueReaders _readers;
    readonly TemplateTexts _texts;
    /// <summary>
    /// A states file is read again for every animator that uses it. The set keeps each message
    /// once, and in a steady order.
    /// </summary>
    readonly SortedSet<string> _mistakes = new(StringComparer.Ordinal);

    public TemplateCheck(IReadOnlyList<string> folders, TypeNames types, ValueReaders readers, TemplateTexts texts)
    {
        _types = types;
        _readers = readers;
        _texts = texts;
        _files = new TemplateFiles(folders, Report);
    }

    public IReadOnlyCollection<string> Run(IEnumerable<string> paths)
    {
        foreach (string path in paths)
        {
            // Open has already reported why there is no root, through the Report given to the
            // files.
            if (_files.Open(path) is not { } file)
                continue;
            switch (file.Name.LocalName)
            {
                case "object": CheckAnimators(NewReader().Read(path, file)); break;
                case "data": NewReader().ReadData(file); break;
                case "states": new StatesReader(path, file, _readers, Report).Read(); break;
                default: Report($"{TemplateFiles.PlaceOf(file)}'{file.Name.LocalName}' is neither an object nor data nor states"); break;
            }
        }

        return _mistakes;
    }

    void CheckAnimators(ObjectPlan root)
    {
        foreach (var component in root.Below.Prepend(root).SelectMany(static item => item.Components))
        {
            if (StatesOf(component) is { } states)
            {
                foreach (var part in states.Elements("state").Elements())
                    CheckPart(part, component.Object);
            }

            // Events come from the files, so their field is expected in Written, which gives the
            // place for the message. The lookup throws if it isn't there.
            foreach (var (member, value) in component.Settings)
            {
                if (value is CallsValue calls)
                    CheckPlayedStates(calls, component.Written[member.Name].Source);
            }
        }
    }

    /// <summary>Finds the states file of an animator. Null for all other components.</summary>
    XElement? StatesOf(ComponentPlan component)
    {
        // Passing the source lets a message about a missing file name the line that asks for it.
        if (component.Type.Type != typeof(Animator) || !component.Written.TryGetValue(nameof(Animator.states), out var path)
            || path.Source is not XAttribute || _files.Open(path.Text, path.Source) is not { } states)
            return null;
        if (states.Name.LocalName != "states")
        {
            Report($"{TemplateFiles.PlaceOf(path.Source)}'{path.Text}' is no states file");
            return null;
        }

        // Read for its reports alone; the checks here work on the elements.
        new StatesReader(path.Text, states, _readers, Report).Read();
        return states;
    }

    /// <summary>Checks the states that events name: <c>onClick="#card.Play(Turn)"</c>.</summary>
    void CheckPlayedStates(CallsValue value, XObject source)
    {
        foreach (var call in value.Calls)
        {
            // Calls without a fixed argument, or whose target isn't a component of this template,
            // can't be compared with a file and are passed over.
            if (call is not { Method.Name: nameof(Animator.Play), Target: ComponentValue target, Argument: FixedValue argument }
                || StatesOf(target.Component) is not { } states)
                continue;
            string name = (string)argument.For(CopyParts.None)!;
            // The leading dots make whole parts match: a state "Turn" answers to "Turn" and
            // "Base.Turn", but not to "Return". A state without a name matches none of these.
            if (!states.Elements("state").Any(state => $".{name}".EndsWith($".{(string?)state.Attribute("name")}", StringComparison.Ordinal)))
                Report($"{TemplateFiles.PlaceOf(source)}the animator of '{target.Component.Object.Name}' has no state '{name}'");
        }
    }

    /// <summary>Checks what a states file names: it must be there wherever the file is used.</summary>
    void CheckPart(XElement part, ObjectPlan item)
    {
        if (part.Name.LocalName == "curve")
        {
            string of = (string?)part.Attribute("of") ?? "";
            // An empty path has no steps, so Find gives the animator's own object.
            var found = item.Find(of);
            if (found == null)
                Report($"{TemplateFiles.PlaceOf(part)}there is no object '{of}' below '{item.Name}'");
            // Attributes with a dot name fields; others, such as "of", are left out.
            foreach (string field in part.Attributes().Select(static curve => curve.Name.LocalName).Where(static name => name.Contains('.')))
            {
                // If the object is missing, that was reported above, and its fields add no further
                // messages.
                if (found != null && AnimationChannel.OwnerOf(field, found.Components, static component => component.Type.Type) == null)
                    Report($"{TemplateFiles.PlaceOf(part)}'{found.Name}' has no number '{field}'");
            }
        }

        if (part.Name.LocalName == "event")
            CheckEvent(part, item);
    }

    void CheckEvent(XElement part, ObjectPlan item)
    {
        try
        {
            // Goes on with exactly one call. Both an empty text and "Show;Hide" end here.
            if (WrittenCall.ParseAll((string?)part.Attribute("call") ?? "") is not [var call])
                return; // named when the states are read
            // The first component with such a method is taken. The exception is caught below,
            // where file and line are added.
            var owner = item.Components.Find(component => CallableMethods.Has(component.Type.Type, call.Method))
                ?? throw new TemplateException($"no component beside the animator of '{item.Name}' has a callable '{call.Method}'");
            var method = CallableMethods.Find(owner.Type.Type, call.Method, call.Argument != null, own: null);
            // The value is thrown away: reading it shows whether the text suits the parameter. A
            // type's own Parse may throw a FormatException, which is caught as well.
            if (call.Argument != null)
                _readers.Read(CallableMethods.ParameterOf(method)!, call.Argument);
        }
        catch (Exception e) when (e is TemplateException or FormatException)
        {
            Report($"{TemplateFiles.PlaceOf(part)}{e.Message}");
        }
    }

    /// <summary>
    /// Readers share the files, so what one has opened needn't be read from disk again by the next.
    /// </summary>
    TemplateReader NewReader() => new(_files, _types, _readers, _texts, Report) { ChecksTexts = true };

    void Report(string mistake) => _mistakes.Add(mistake);
}
