namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The model of an energy blade: which of its parts shine, and how it is held.</summary>
/// <param name="File">Its template among those of the battle.</param>
/// <param name="Name">The object's name on the card.</param>
/// <param name="Animated">The part whose animator swings it; empty for the model itself.</param>
/// <param name="Blades">Parts that show a blade's picture and have a trail below.</param>
sealed record BladeModel(string File, string Name, string Animated, params BladeModel.Blade[] Blades)
{
    const string Body = "Body";

    static readonly BladeModel
        Single = new("Vossel1", "Vossel1", Body, new Blade(Body)) { Places = VOSSEL_POS },
        Cross = new("VosselCross", "VosselCross", Body, new(Body), new("Body/M_vossel_3"), new("Body/M_vossel_4")) { Places = VOSSEL_POS },
        Pair = new("Vossel2", "Vossel2", "", new("EF_Vossel1_M_vossel_05"), new("EF_Vossel1_M_vossel_06", BladeColor.Second))
        {
            Places = VOSSEL_POS,
            Tilt = 330,
            Scale = new Vector3(1.26f, 0.86f, 1.21f),
        },
        DoubleEnded = new("VosselDM", "VosselD", Body, new("Body/M_vossel_2"), new("Body/pasted__pasted__M_vossel_2")),
        TwoDoubleEnded = new("VosselDoubleBlade2", "VosselDoubleBlade2", Body,
            new("Body/M_vossel_2_03"), new("Body/M_vossel_2_04"), new("Body/M_vossel_3", BladeColor.Second), new("Body/M_vossel_4", BladeColor.Second)),
        Four = new("Vossel4", "Vossel4", "",
            new("EF_Vossel1_M_vossel_05"), new("EF_Vossel1_M_vossel_06", BladeColor.Green), new("pasted__EF_Vossel1_M_vossel_05", BladeColor.Green),
                new("pasted__EF_Vossel1_M_vossel_06"))
        {
            Places = [new Vector3(0, -0.1f, 0.06f), new Vector3(0, -0.1f, -0.06f)],
        };

    public string Template => $"Prefab/Battle/{File}";

    /// <summary>The opponent's is turned about. Double-ended blades look the same from both sides.</summary>
    public bool TurnsRound => this != DoubleEnded && this != TwoDoubleEnded;

    /// <summary>On the viewer's side, and on the other one.</summary>
    public Vector3[] Places { get; private init; } = [Vector3.Zero, Vector3.Zero];

    /// <summary>Degrees round x on the viewer's side.</summary>
    public float Tilt { get; private init; }

    /// <summary>Null: as the template has it.</summary>
    public Vector3? Scale { get; private init; }

    public static BladeModel Of(WEAPON_CATEGORY category) => category switch
    {
        WEAPON_CATEGORY.VOSSEL_CROSS => Cross,
        WEAPON_CATEGORY.VOSSEL_2 or WEAPON_CATEGORY.VOSSEL_THROW_AND_COMBAT2 => Pair,
        WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE or WEAPON_CATEGORY.VOSSEL_THROW_DOUBLE_BRADE => DoubleEnded,
        WEAPON_CATEGORY.VOSSEL_DOUBLE_BLADE_2 => TwoDoubleEnded,
        WEAPON_CATEGORY.VOSSEL_4 => Four,
        _ => Single,
    };

    public enum BladeColor
    {
        First,

        /// <summary>The weapon's second colour, or the first when it has only one.</summary>
        Second,
        Green,
    }

    public sealed record Blade(string Path, BladeColor Color = BladeColor.First)
    {
        public string ColorOf(WEAPON_TYPE weapon)
        {
            var (first, second) = CardWeapon.ColorsOf(weapon);
            return Color switch
            {
                BladeColor.Green => "Green",
                BladeColor.Second => second ?? first,
                _ => first,
            };
        }
    }
}
