namespace Orvo.Art;

using System.Globalization;

/// <summary>
/// One layer of an effect, written as <c>wave pitch length options</c>: <c>sine 880,1175 0.12s v0.6</c>.
/// Pitches: <c>440</c>, a glide <c>440>880</c>, notes <c>440,550,660</c>; for noise the middle of its band.
/// Options: <c>@0.1</c> starts later, <c>v0.5</c> volume, <c>a0.05</c> attack, <c>hold</c> stays instead of fading,
/// <c>lp900</c> low-pass, <c>vib6/0.02</c> vibrato (Hz/depth), <c>trem8/0.5</c> tremolo, <c>x3/0.1</c> repeats
/// (times/distance), <c>echo0.1/0.4</c> three echoes (distance/gain).
/// </summary>
sealed record EffectLayer
{
    public required Wave Wave { get; init; }
    public required float[] Pitches { get; init; }
    public bool Glides { get; private init; }
    public required float Length { get; init; }

    public float Start { get; private init; }
    public float Volume { get; private init; } = 0.7f;
    public float Attack { get; private init; } = 0.002f;
    public bool Holds { get; private init; }
    public float LowPass { get; private init; }
    public (float Rate, float Depth) Vibrato { get; private init; }
    public (float Rate, float Depth) Tremolo { get; private init; }
    public (float Times, float Distance) Repeat { get; private init; } = (1, 0);
    public (float Distance, float Gain) Echo { get; private init; }

    public static EffectLayer[] Parse(string recipe) => [.. recipe.Split(" + ").Select(ParseLayer).SelectMany(layer => layer.Notes())];

    static EffectLayer ParseLayer(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return words.Skip(3).Aggregate(new EffectLayer
        {
            Wave = words[0] == "tri" ? Wave.Triangle : Enum.Parse<Wave>(words[0], ignoreCase: true),
            Pitches = [.. words[1].Split(',', '>').Select(Number)],
            Glides = words[1].Contains('>'),
            Length = Number(words[2].TrimEnd('s')),
        }, With);
    }

    static EffectLayer With(EffectLayer layer, string option) => option switch
    {
        "hold" => layer with { Holds = true },
        ['@', .. var value] => layer with { Start = Number(value) },
        ['v', 'i', 'b', .. var value] => layer with { Vibrato = Pair(value) },
        ['v', .. var value] => layer with { Volume = Number(value) },
        ['a', .. var value] => layer with { Attack = Number(value) },
        ['l', 'p', .. var value] => layer with { LowPass = Number(value) },
        ['t', 'r', 'e', 'm', .. var value] => layer with { Tremolo = Pair(value) },
        ['x', .. var value] => layer with { Repeat = Pair(value) },
        ['e', 'c', 'h', 'o', .. var value] => layer with { Echo = Pair(value) },
        _ => throw new FormatException($"A sound has the option '{option}', which is not known"),
    };

    /// <summary>Makes a layer of each note, since each is struck anew and rings on under the next.</summary>
    IEnumerable<EffectLayer> Notes()
    {
        if (Holds || Glides || Pitches.Length == 1)
            return [this];
        float distance = Length / Pitches.Length;
        return Pitches.Select((pitch, i) => this with { Pitches = [pitch], Start = Start + i * distance, Length = 2 * distance });
    }

    static (float, float) Pair(string text) => text.Split('/') is [var first, var second]
        ? (Number(first), Number(second))
        : throw new FormatException($"'{text}' is no pair");

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
