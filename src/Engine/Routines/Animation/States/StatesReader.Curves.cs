namespace Orvo.Engine;

using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>Reads what moves in a state.</summary>
sealed partial class StatesReader
{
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
        {
            var alpha = new Curve(color.Curve.Keys.Select(static key => key with { Value = new Vector4(key.Value.W) }));
            Add(new AnimationCurve(ChannelOf(of, AnimationKind.Alpha), alpha));
        }

        void Add(AnimationCurve curve)
        {
            if (!curves.Exists(other => other.Channel == curve.Channel))
                curves.Add(curve);
        }
    }

    static AnimationKind KindOf(string name) => name switch
    {
        "move" => AnimationKind.Move,
        "turn" => AnimationKind.Rotation,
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
        AnimationKind.Rotation => Curve.Parse(text, static value => new Vector4(Placing.Angles(value), 0)),
        AnimationKind.Scale => Curve.Parse(text, static value => new Vector4(Placing.Scale(value), 0)),
        AnimationKind.Color => Curve.Parse(text, ReadColor),
        AnimationKind.Active => Curve.Parse($"{text} step", static value => new Vector4(ReadNumber(value))),
        _ => Curve.Parse(text, static value => new Vector4(ReadNumber(value))),
    };

    Vector4 ReadColor(string text)
    {
        var color = (Color)readers.Read(typeof(Color), text);
        return new Vector4(color.R, color.G, color.B, color.A);
    }

    /// <summary>Reads the pictures of a sprite: a strip such as "fx/hit 8@20", eight pictures at 20 a second, or names at their times.</summary>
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

    [GeneratedRegex(@"^(?<name>\S+) (?<count>[1-9]\d{0,3})@(?<rate>[\d.]+)$")]
    private static partial Regex Strip();
}
