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
    readonly SortedSet<string> _mistakes = new(StringComparer.Ordinal);

    public TemplateCheck(IReadOnlyList<string> folders, TypeNames types, ValueReaders readers, TemplateTexts texts)
    {
        (_types, _readers, _texts) = (types, readers, texts);
        _files = new TemplateFiles(folders, Report);
    }

    public IReadOnlyCollection<string> Run()
    {
        foreach (string path in _files.All())
        {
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
        foreach (var item in root.Below.Prepend(root))
        {
            foreach (var animator in item.Components.Where(static component => component.Type.Type == typeof(Animator)))
            {
                if (!animator.Written.TryGetValue(nameof(Animator.states), out var path))
                    continue;
                if (_files.Open(path.Text, path.Source) is not { } states)
                    continue;
                if (states.Name.LocalName != "states")
                    Report($"{TemplateFiles.PlaceOf(path.Source)}'{path.Text}' is no states file");
                foreach (var part in states.Elements("state").Elements())
                    CheckPart(part, item);
            }
        }
    }

    /// <summary>What a states file names must be there wherever the file is used.</summary>
    void CheckPart(XElement part, ObjectPlan item)
    {
        if (part.Name.LocalName == "curve")
        {
            string of = (string?)part.Attribute("of") ?? "";
            var found = item.Find(of);
            if (found == null)
                Report($"{TemplateFiles.PlaceOf(part)}there is no object '{of}' below '{item.Name}'");
            foreach (string field in part.Attributes().Select(static curve => curve.Name.LocalName).Where(static name => name.Contains('.')))
            {
                if (found != null && AnimationChannel.OwnerOf(field, found.Components, static component => component.Type.Type) == null)
                    Report($"{TemplateFiles.PlaceOf(part)}'{found.Name}' has no number '{field}'");
            }
        }

        if (part.Name.LocalName != "event" || (string?)part.Attribute("call") is not { } call)
            return;
        string method = call.Split('(')[0].Trim();
        if (!item.Components.Exists(component => CallableMethods.Has(component.Type.Type, method)))
            Report($"{TemplateFiles.PlaceOf(part)}no component beside the animator of '{item.Name}' has a callable '{method}'");
    }

    TemplateReader NewReader() => new(_files, _types, _readers, _texts, Report) { ChecksTexts = true };

    void Report(string mistake) => _mistakes.Add(mistake);
}
