namespace Orvo.Art;

using System.Globalization;

/// <summary>Finds colours by the names that design files use: what is armour on one card is another colour on the next.</summary>
sealed class Palette
{
    readonly Dictionary<string, SKColor> _roles;

    public Palette(SubjectColours colours, SideColours side) => _roles = new()
    {
        ["armour"] = colours.Armour,
        ["under"] = colours.Under,
        ["cloth"] = colours.Cloth,
        ["trim"] = colours.Trim,
        ["glow"] = colours.Glow,
        ["metal"] = Tones.Hex("77818F"),
        ["horn"] = Tones.Hex("D9CBA8"),
        ["shadow"] = Tones.Night,
        ["white"] = Tones.White,
        ["fog"] = side.Fog,
    };

    public SKColor this[string role]
    {
        get => _roles[role];
        set => _roles[role] = value;
    }

    /// <summary>
    /// Mixes a colour: <c>armour-26</c> is 26 % towards night, <c>trim+16</c> towards cream, <c>hide~35horn</c> 35 % towards horn.
    /// Such steps follow each other from the left, also after <c>#B43A2E</c>.
    /// </summary>
    public SKColor Mix(string recipe)
    {
        int at = 0;
        var colour = Role(recipe, ref at);
        while (at < recipe.Length)
        {
            char step = recipe[at++];
            float part = Number(recipe, ref at) / 100f;
            colour = step switch
            {
                '-' => colour.Darker(part),
                '+' => colour.Lighter(part),
                '~' => colour.Mix(Role(recipe, ref at), part),
                _ => throw new FormatException($"{step} in colour {recipe}"),
            };
        }
        return colour;
    }

    SKColor Role(string recipe, ref int at)
    {
        int start = at;
        if (recipe[at] == '#')
        {
            at += 7;
            return Tones.Hex(recipe[start..at]);
        }

        while (at < recipe.Length && char.IsLetter(recipe[at]))
            at++;
        string name = recipe[start..at];
        return _roles.TryGetValue(name, out var colour) ? colour : throw new FormatException($"No colour {name} in {recipe}");
    }

    static int Number(string recipe, ref int at)
    {
        int start = at;
        while (at < recipe.Length && char.IsDigit(recipe[at]))
            at++;
        return int.Parse(recipe.AsSpan(start, at - start), CultureInfo.InvariantCulture);
    }
}
