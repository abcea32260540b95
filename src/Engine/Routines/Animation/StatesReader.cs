namespace Orvo.Engine;

using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>Reads a states file. Mistakes are reported with file and line, and the rest works all the same.</summary>
sealed partial class StatesReader(string path, XElement file, ValueReaders readers, Action<string> report)
{
    const int DeepestNesting = 32;
    const float ShortestLoop = 0.01f;

    readonly List<AnimationChannel> _channels = [];
    readonly Dictionary<string, AnimationParameter> _parameters = [];
    readonly List<AnimationEvent> _events = [];
    readonly List<XElement> _states = [.. file.Elements("state")];

    public AnimationStates Read()
    {
        foreach (string kind in (ReadOnlySpan<string>)["int", "float", "bool", "trigger"])
            ReadParameters(kind);
        foreach (var other in file.Elements().Where(static item => item.Name.LocalName != "state"))
            Report(other, $"'{other.Name.LocalName}' is no state");
        foreach (var state in _states.GroupBy(NameOf).SelectMany(static same => same.Skip(1)).ToList())
        {
            Report(state, $"there are two states '{NameOf(state)}'");
            _states.Remove(state);
        }

        return new AnimationStates(path, _states.ConvertAll(ReadState), _channels, _parameters, _events);
    }

    void ReadParameters(string kind)
    {
        if (file.Attribute(kind) is not { } written)
            return;
        foreach (string part in written.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            Try(written, () =>
            {
                var pair = part.Split('=', 2, StringSplitOptions.TrimEntries);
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
        for (var level = state; level != null && levels.Count < DeepestNesting; level = BaseOf(level))
        {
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

        float length = curves.Select(static curve => curve.Curve.Length).Concat(events.Select(static call => call.At)).DefaultIfEmpty().Max();
        if (Written("length") is { } given)
            Try(state, () => length = ValueReaders.Number(given));
        if (events.Exists(call => call.At > length))
            Report(state, $"'{NameOf(state)}' is over before its last event");
        bool loops = Written("loop") == "true" && length > ShortestLoop;
        foreach (var part in parts.Where(static part => part.Name.LocalName == "next"))
            Try(part, () => rules.Add(ReadRule(part, endsByItself: length > 0 && !loops)));
        return new AnimationState(NameOf(state), length, loops, [.. curves], [.. events.Where(call => call.At <= length).OrderBy(static call => call.At)], [.. rules]);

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

    void ReadCurves(XElement item, List<AnimationCurve> curves)
    {
        string of = (string?)item.Attribute("of") ?? "";
        foreach (var written in item.Attributes())
        {
            string name = written.Name.LocalName;
            if (name == "of")
                continue;
            Try(written, () =>
            {
                var kind = KindOf(name);
                int channel = ChannelOf(of, kind, kind == AnimationKind.Field ? name : "");
                Add(kind == AnimationKind.Sprite ? ReadSprites(channel, written) : new AnimationCurve(channel, ReadCurve(kind, written.Value)));
            });
        }

        // A colour that fades does so like any other thing, unless the state says how.
        if (curves.Find(curve => curve.Channel == ChannelOf(of, AnimationKind.Color)) is { } color && color.Curve.Keys.Any(static key => key.Value.W < 1))
            Add(new AnimationCurve(ChannelOf(of, AnimationKind.Alpha), new Curve(color.Curve.Keys.Select(static key => key with { Value = new Vector4(key.Value.W) }))));

        void Add(AnimationCurve curve)
        {
            if (!curves.Exists(other => other.Channel == curve.Channel))
                curves.Add(curve);
        }
    }

    static AnimationKind KindOf(string name) => name switch
    {
        "move" => AnimationKind.Move,
        "turn" => AnimationKind.Turn,
        "scale" => AnimationKind.Scale,
        "alpha" => AnimationKind.Alpha,
        "color" => AnimationKind.Color,
        "sprite" => AnimationKind.Sprite,
        "active" => AnimationKind.Active,
        _ => name.Contains('.') ? AnimationKind.Field : throw new TemplateException($"there is no curve '{name}'"),
    };

    int ChannelOf(string of, AnimationKind kind, string field = "")
    {
        var channel = new AnimationChannel(of, kind, field);
        if (!_channels.Contains(channel))
            _channels.Add(channel);
        return _channels.IndexOf(channel);
    }

    Curve ReadCurve(AnimationKind kind, string text) => kind switch
    {
        AnimationKind.Move => Curve.Parse(text, static value => new Vector4(Placing.Space(value), 0)),
        AnimationKind.Turn => Curve.Parse(text, static value => new Vector4(Placing.Turn(value), 0)),
        AnimationKind.Scale => Curve.Parse(text, static value => new Vector4(Placing.Scale(value), 0)),
        AnimationKind.Color => Curve.Parse(text, value => (Color)readers.Read(typeof(Color), value) is var color ? new Vector4(color.R, color.G, color.B, color.A) : default),
        AnimationKind.Active => Curve.Parse($"{text} step", static value => new Vector4(ReadNumber(value))),
        _ => Curve.Parse(text, static value => new Vector4(ReadNumber(value))),
    };

    /// <summary>A strip such as "fx/hit 8@20", eight pictures at 20 a second, or names at their times.</summary>
    AnimationCurve ReadSprites(int channel, XAttribute written)
    {
        string text = written.Value;
        if (Strip().Match(text) is { Success: true } strip)
        {
            int count = int.Parse(strip.Groups["count"].ValueSpan, CultureInfo.InvariantCulture);
            float rate = Math.Max(0.1f, ValueReaders.Number(strip.Groups["rate"].Value));
            var keys = Enumerable.Range(0, count + 1).Select(i => new Curve.Key(i / rate, new Vector4(Math.Min(i, count - 1)), Ease.Step));
            return new AnimationCurve(channel, new Curve(keys), AnimationFrame.Cut(ReadPicture(strip.Groups["name"].Value, written), count));
        }

        var frames = new List<AnimationFrame>();
        var curve = Curve.Parse($"{(text.Contains(':') ? "" : "0:")}{text} step", name =>
        {
            frames.AddRange(AnimationFrame.Cut(ReadPicture(name, written), 1));
            return new Vector4(frames.Count - 1);
        });
        return new AnimationCurve(channel, curve, [.. frames]);
    }

    Picture ReadPicture(string name, XAttribute written)
    {
        try
        {
            return (Picture)readers.Read(typeof(Picture), name);
        }
        catch (TemplateException e) when (e.Instead is Picture missing)
        {
            Report(written, e.Message);
            return missing;
        }
    }

    AnimationEvent ReadEvent(XElement item)
    {
        if (WrittenCall.ParseAll((string?)item.Attribute("call") ?? "") is not [{ Target: "" } call])
            throw new TemplateException("an event calls one method of a component beside the animator");
        var read = new AnimationEvent(ValueReaders.Number((string?)item.Attribute("at") ?? "0"), call, _events.Count);
        _events.Add(read);
        return read;
    }

    /// <summary>
    /// Without a time, a state that ends by itself is left at its end, and others as soon as the conditions hold.
    /// </summary>
    AnimationRule ReadRule(XElement item, bool endsByItself)
    {
        string name = (string?)item.Attribute("state") ?? "";
        int to = _states.FindIndex(state => NameOf(state) == name);
        if (to < 0)
            throw new TemplateException($"there is no state '{name}'");
        var conditions = ((string?)item.Attribute("when") ?? "").Split(" and ", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(ReadCondition).ToArray();
        float? at = (string?)item.Attribute("at") is { } written ? ValueReaders.Number(written) : conditions.Length > 0 && !endsByItself ? null : 1;
        return new AnimationRule(to, at, ValueReaders.Number((string?)item.Attribute("blend") ?? "0"), conditions);
    }

    /// <param name="text">"rarity >= 4", or for a bool or a trigger "isCaution" and "!isCaution".</param>
    AnimationCondition ReadCondition(string text)
    {
        if (Rule().Match(text) is not { Success: true } match || !_parameters.TryGetValue(match.Groups["name"].Value, out var parameter))
            throw new TemplateException($"'{text}' asks for none of {string.Join(", ", _parameters.Keys)}");
        if (!match.Groups["sign"].Success)
            return new AnimationCondition(parameter.Index, match.Groups["not"].Length > 0 ? Comparison.Equal : Comparison.NotEqual, 0);
        return new AnimationCondition(parameter.Index, match.Groups["sign"].Value switch
        {
            "==" => Comparison.Equal,
            "!=" => Comparison.NotEqual,
            "<" => Comparison.Less,
            ">" => Comparison.Greater,
            "<=" => Comparison.LessOrEqual,
            _ => Comparison.GreaterOrEqual,
        }, ReadNumber(match.Groups["value"].Value));
    }

    static float ReadNumber(string text) => text switch { "true" => 1, "false" => 0, _ => ValueReaders.Number(text) };

    static string NameOf(XElement state) => (string?)state.Attribute("name") ?? "";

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

    [GeneratedRegex(@"^(?<name>\S+) (?<count>[1-9]\d{0,3})@(?<rate>[\d.]+)$")]
    private static partial Regex Strip();

    [GeneratedRegex(@"^(?<not>!?)(?<name>\w+)( *(?<sign>==|!=|<=|>=|<|>) *(?<value>\S+))?$")]
    private static partial Regex Rule();
}
