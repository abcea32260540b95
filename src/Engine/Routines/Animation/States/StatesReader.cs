/*
 * Turns the XML of one states file into an AnimationStates. Read fills _parameters from the root's
 * attributes and takes duplicates out of _states before it reads any state, because rules look up
 * parameters by name and name their target by its position in _states. ReadState then merges a
 * state with those it takes over from, while events gather in a list shared by the whole file. Try
 * turns expected exceptions into reports, so a broken part is left out and its neighbours still
 * count. An instance is good for one Read: a second would find each parameter already there.
 */
namespace Orvo.Engine;

using System.Xml.Linq;

/// <summary>Reads a states file. Mistakes are reported with file and line, and the rest works all the same.</summary>
sealed partial class StatesReader(string path, XElement file, ValueReaders readers, Action<string> report)
{
    /// <summary>
    /// A state must last longer than this to loop; otherwise its "loop" is ignored without a
    /// report.
    /// </summary>
    const float ShortestLoop = 0.01f;

    readonly List<AnimationChannel> _channels = [];
    readonly Dictionary<string, AnimationParameter> _parameters = [];
    readonly List<AnimationEvent> _events = [];
    /// <summary>
    /// Rules keep positions in this list, so nothing may be removed or moved once the first state
    /// is read.
    /// </summary>
    readonly List<XElement> _states = [.. file.Elements("state")];

    public AnimationStates Read()
    {
        ReportUnknownFields();
        foreach (string kind in FieldsOf("states")!)
            ReadParameters(kind);
        foreach (var other in file.Elements().Where(static item => item.Name.LocalName != "state"))
            Report(other, $"'{other.Name.LocalName}' is no state");
        // The first of a name stays. States without a name share "", so a second one counts as a
        // duplicate.
        foreach (var state in _states.GroupBy(NameOf).SelectMany(static same => same.Skip(1)).ToList())
        {
            Report(state, $"there are two states '{NameOf(state)}'");
            _states.Remove(state);
        }

        return new AnimationStates(path, _states.ConvertAll(ReadState), _channels, _parameters, _events);
    }

    /// <summary>Lists the fields that an element may have. Null where they are not a fixed list.</summary>
    static string[]? FieldsOf(string element) => element switch
    {
        "states" => ["int", "float", "bool", "trigger"],
        "state" => ["name", "from", "length", "loop", "calm"],
        "event" => ["at", "call"],
        "next" => ["state", "when", "at", "blend"],
        _ => null,
    };

    void ReportUnknownFields()
    {
        foreach (var field in file.DescendantsAndSelf().Attributes())
        {
            // Elements without a fixed list give null here, which is not false, so their fields
            // pass unreported.
            string element = field.Parent!.Name.LocalName;
            if (FieldsOf(element)?.Contains(field.Name.LocalName) == false)
                Report(field, $"{element} has no field '{field.Name.LocalName}'");
        }
    }

    void ReadParameters(string kind)
    {
        if (file.Attribute(kind) is not { } written)
            return;
        foreach (string part in written.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            Try(written, () =>
            {
                string[] pair = part.Split('=', 2, StringSplitOptions.TrimEntries);
                // The index is the count so far. A part that fails adds nothing, so indexes stay
                // without gaps. "speed=1.5" starts at 1.5, a bare "speed" at 0.
                var parameter = new AnimationParameter(_parameters.Count, pair.Length == 1 ? 0 : ReadNumber(pair[1]), kind == "trigger");
                if (!_parameters.TryAdd(pair[0], parameter))
                    throw new TemplateException($"there are two parameters '{pair[0]}'");
            });
        }
    }

    AnimationState ReadState(XElement state)
    {
        // What a state has itself comes before what it takes over from others.
        var parts = new List<XElement>();
        var levels = new List<XElement>();
        for (var level = state; level != null; level = BaseOf(level))
        {
            // With A from B and B from A, the levels are A and B when A comes round again; both
            // still count.
            if (levels.Contains(level))
            {
                Report(state, $"'{NameOf(state)}' takes over from itself");
                break;
            }

            levels.Add(level);
            parts.AddRange(level.Elements());
        }

        var curves = new List<AnimationCurve>();
        var events = new List<AnimationEvent>();
        var rules = new List<AnimationRule>();
        foreach (var part in parts.Where(static part => part.Name.LocalName != "next"))
        {
            Try(part, () =>
            {
                if (part.Name.LocalName == "curve")
                    ReadCurves(part, curves);
                else if (part.Name.LocalName == "event")
                    events.Add(ReadEvent(part));
                else
                    throw new TemplateException($"a state has no '{part.Name.LocalName}'");
            });
        }

        // A curve of 0.5 and an event at 0.8 give 0.8; a state with neither gives 0. A written
        // length replaces this, but one that can't be read leaves it as it is.
        float length = curves.Select(static curve => curve.Curve.Length).Concat(events.Select(static call => call.At)).DefaultIfEmpty().Max();
        if (Written("length") is { } given)
            Try(state, () => length = ValueReaders.Number(given));
        if (events.Exists(call => call.At > length))
            Report(state, $"'{NameOf(state)}' is over before its last event");
        bool loops = false;
        Try(state, () => loops = (bool)readers.Read(typeof(bool), Written("loop") ?? "false") && length > ShortestLoop);
        bool isCalm = false;
        Try(state, () => isCalm = (bool)readers.Read(typeof(bool), Written("calm") ?? "false"));
        // Rules come last because their default time depends on the final length and on whether
        // the state loops.
        foreach (var part in parts.Where(static part => part.Name.LocalName == "next"))
            Try(part, () => rules.Add(ReadRule(part, endsByItself: length > 0 && !loops)));
        // Only the state's own list shrinks. The shared _events keeps the entry, as later indexes
        // count on it.
        events.RemoveAll(call => call.At > length);
        return new AnimationState(NameOf(state), length, loops, isCalm, [.. curves], [.. events.OrderBy(static call => call.At)], [.. rules]);

        // Levels run from the state outwards, so the nearest one that has the attribute wins, even
        // if it is empty there.
        string? Written(string name) => levels.Select(level => (string?)level.Attribute(name)).FirstOrDefault(static value => value != null);
    }

    XElement? BaseOf(XElement state)
    {
        if (state.Attribute("from") is not { } from)
            return null;
        var found = _states.Find(other => NameOf(other) == from.Value);
        if (found == null)
            Report(from, $"there is no state '{from.Value}'");
        return found;
    }

    AnimationEvent ReadEvent(XElement item)
    {
        if (WrittenCall.ParseAll((string?)item.Attribute("call") ?? "") is not [{ Target: "" } call])
            throw new TemplateException("an event calls one method of a component beside the animator");
        // The index is the event's place in _events. A state that takes over an event reads it
        // anew and gets its own entry.
        var read = new AnimationEvent(ValueReaders.Number((string?)item.Attribute("at") ?? "0"), call, _events.Count);
        _events.Add(read);
        return read;
    }

    /// <summary>
    /// Bools become 1 and 0, so that a condition without a sign can simply compare with 0.
    /// </summary>
    static float ReadNumber(string text) => text switch { "true" => 1, "false" => 0, _ => ValueReaders.Number(text) };

    static string NameOf(XElement state) => (string?)state.Attribute("name") ?? "";

    /// <summary>
    /// What the action did before it threw stays done. Other kinds of exceptions pass through and
    /// end the reading.
    /// </summary>
    void Try(XObject source, Action read)
    {
        try
        {
            read();
        }
        catch (Exception e) when (e is TemplateException or FormatException or ArgumentException or OverflowException)
        {
            Report(source, e.Message);
        }
    }

    void Report(XObject source, string message) => report(TemplateFiles.PlaceOf(source) + message);
}
