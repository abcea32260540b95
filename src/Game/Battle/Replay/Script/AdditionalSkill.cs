namespace Orvo.Battle;

/// <summary>How to show a skill that is newer than this program: a row of the tables that come with battles.</summary>
public sealed class AdditionalSkill(Json row)
{
    /// <summary>The skill's number in the table of skills.</summary>
    public long? Type { get; } = row["effect_type"].Int;

    /// <summary>The skill's number in the table of support skills.</summary>
    public string? Number { get; } = row["effect_no"].Text;

    /// <summary>The name of an effect.</summary>
    public string Effect { get; } = row["anim_name"].Text ?? "";

    /// <summary>The place of the effect on a card, for effects that the game doesn't know.</summary>
    public Vector3 Place { get; } = BattleWeaponEffectManager.ReadVector(row["position"]);

    /// <summary>The sound. Null keeps that of the skill before.</summary>
    public string? Sound { get; } = row["sound"].Text;

    public bool IsPowerUp { get; } = row["is_powerup"].IsExactlyTrue();

    public bool IsPowerDown { get; } = row["is_powerdown"].IsExactlyTrue();

    /// <summary>The skill raises its owner and weakens all others.</summary>
    public bool IsReducePowerUp { get; } = row["is_reduce_powerup"].IsExactlyTrue();

    public bool IsCloak { get; } = row["is_cloak"].IsExactlyTrue();

    public static AdditionalSkill[] AllIn(Json table) => [.. table.Items.Select(static row => new AdditionalSkill(row))];
}
