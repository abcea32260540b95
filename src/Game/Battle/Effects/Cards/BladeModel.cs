namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The model of an energy blade: which of its parts shine, and how it is held.</summary>
/// <param name="File">Its template among those of the battle.</param>
/// <param name="Name">The object's name on the card.</param>
/// <param name="Animated">The part whose animator swings it; empty for the model itself.</param>
/// <param name="Blow">The form of light that it leaves on whom it touches.</param>
/// <param name="Blades">Parts that show a blade's picture and have a trail below.</param>
sealed record BladeModel(string File, string Name, string Animated, string Blow, params BladeModel.Blade[] Blades)
{
    const string Body = "Body";

    static readonly BladeModel
        Single = new("Vossel1", "Vossel1", Body, "Slash", new Blade(Body)) { Places = VOSSEL_POS },
        Cross = new("VosselCross", "VosselCross", Body, "ChargedSlash", new(Body), new("Body/M_vossel_3"), new("Body/M_vossel_4")) { Places = VOSSEL_POS },
        Pair = new("Vossel2", "Vossel2", "", "Scissors", new("EF_Vossel1_M_vossel_05"), new("EF_Vossel1_M_vossel_06", IsOther: true))
        {
            Places = VOSSEL_POS,
            Tilt = 330,
            Scale = new Vector3(1.26f, 0.86f, 1.21f),
        },
        DoubleEnded = new("VosselDM", "VosselD", Body, "Ring", new("Body/M_vossel_2"), new("Body/pasted__pasted__M_vossel_2")),
        TwoDoubleEnded = new("VosselDoubleBlade2", "VosselDoubleBlade2", Body, "Rings",
            new("Body/M_vossel_2_03"), new("Body/M_vossel_2_04"), new("Body/M_vossel_3", IsOther: true), new("Body/M_vossel_4", IsOther: true)),
        Four = new("Vossel4", "Vossel4", "", "Claws",
            new("EF_Vossel1_M_vossel_05"), new("EF_Vossel1_M_vossel_06", IsOther: true), new("pasted__EF_Vossel1_M_vossel_05", IsOther: true),
                new("pasted__EF_Vossel1_M_vossel_06"))
        {
            Places = [new Vector3(0, -0.1f, 0.06f), new Vector3(0, -0.1f, -0.06f)],
            OtherHue = Hue.Green,
        };

    public string Template => $"Prefab/Battle/{File}";

    /// <summary>The opponent's is turned about. Double-ended blades look the same from both sides.</summary>
    public bool TurnsRound => this != DoubleEnded && this != TwoDoubleEnded;

    /// <summary>Where the model is on cards of the viewer's side, and on the others.</summary>
    public Vector3[] Places { get; private init; } = [Vector3.Zero, Vector3.Zero];

    /// <summary>How far the model leans on the viewer's side, in degrees round x.</summary>
    public float Tilt { get; private init; }

    /// <summary>The model's size; null is that of its template.</summary>
    public Vector3? Scale { get; private init; }

    /// <summary>The colour of its other blades, whatever the weapon is. Null: the weapon's second one.</summary>
    public Hue? OtherHue { get; private init; }

    public static BladeModel Of(WEAPON_CATEGORY family) => family switch
    {
        WEAPON_CATEGORY.VOSSEL_CROSS => Cross,
        WEAPON_CATEGORY.VOSSEL_2 or WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT2 => Pair,
        WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE or WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE => DoubleEnded,
        WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE_2 => TwoDoubleEnded,
        WEAPON_CATEGORY.VOSSEL_4 => Four,
        _ => Single,
    };

    /// <summary>Finds the colour of each of the model's blades.</summary>
    public Hue[] HuesOf(Weapon weapon) => Array.ConvertAll(Blades, blade => blade.IsOther ? OtherHueOf(weapon) : weapon.Blades[0]);

    public Hue OtherHueOf(Weapon weapon) => OtherHue ?? weapon.Blades[^1];

    /// <param name="IsOther">The blade has the second colour, if there are two.</param>
    public sealed record Blade(string Path, bool IsOther = false);
}
