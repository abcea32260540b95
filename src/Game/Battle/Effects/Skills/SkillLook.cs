namespace Orvo.Battle;

using System.Collections.Frozen;
using static BattleDefine;

/// <summary>How a skill looks and sounds: a row of <c>assets/cards/skills.tsv</c>. What it does is the server's business.</summary>
sealed record SkillLook
{
    static readonly Lazy<FrozenDictionary<EFFECT_TYPE, SkillLook>> Found =
        new(static () => Table.ReadOwn("assets/cards/skills.tsv").ReadAll<EFFECT_TYPE, SkillLook>(Read));

    static readonly SkillLook Unknown = new();

    /// <summary>The looks of all skills, one for each member of <see cref="EFFECT_TYPE"/>.</summary>
    /// <exception cref="InvalidDataException">Something is wrong in the table.</exception>
    public static FrozenDictionary<EFFECT_TYPE, SkillLook> All => Found.Value;

    /// <summary>The skill's row in the table, to tell what is wrong in it.</summary>
    public Table.Row Row { get; private init; }

    /// <summary>The outline in "Art/emblems.txt" that tells the skill from others. Empty when its effect says it all.</summary>
    public string Emblem { get; private init; } = "";

    /// <summary>The <see cref="Flourish"/> that brings the emblem.</summary>
    public string Aura { get; private init; } = "";

    public Hue Hue { get; private init; }

    public SkillShow Show { get; private init; }

    /// <summary>The name of the effect, for those that show one.</summary>
    public string Effect { get; private init; } = "";

    /// <summary>The label of the skill's sound. Empty is silence.</summary>
    public string Sound { get; private init; } = "";

    public static SkillLook Of(EFFECT_TYPE type) => All.GetValueOrDefault(type, Unknown);

    public void ShowEmblemOn(BattleCard card) => Flourish.Show(card, Aura, Hue.ToColor()).Bear(Emblem);

    static SkillLook Read(Table.Row row, EFFECT_TYPE type) => new()
    {
        Row = row,
        Emblem = row["emblem"],
        Aura = row["aura"],
        Hue = row["emblem"] == "" ? default : row.Member<Hue>("hue"),
        Show = row["show"] == "" ? SkillShow.Unknown : row.Member<SkillShow>("show"),
        Effect = row["effect"],
        Sound = row["sound"],
    };
}
