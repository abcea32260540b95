namespace Orvo.Battle;

using Orvo.Engine;
using static BattleDefine;
using static BattleUtil;

/// <summary>What the skills of a turn show, by the number of their effect.</summary>
public sealed partial class BattleEffectManager
{
    /// <summary>Skills that have no sound of their own keep that of the skill before.</summary>
    string skillSoundLabel = "";

    /// <param name="skill">What the turn says of the skill.</param>
    /// <param name="info">Its entry in the list of skills.</param>
    public void PlayEffectList(Json skill, Json info, bool isBeforeBattle)
    {
        var type = (EFFECT_TYPE)ToInt(info["skill_effect_type"]);
        var targets = CardsOf(skill);
        string? effect = type == EFFECT_TYPE.SELF_DESTRUCT ? null : Show(SkillShow.Of(type), type, skill, info, targets, isBeforeBattle);
        Play(effect, targets, SkillSign.Of(type));
    }

    /// <summary>A support card has entered: its effect is in a table that comes with the battle.</summary>
    public void PlaySupportSkillEffect(Json skill)
    {
        string number = skill["effect_no"].Text ?? "";
        var row = bMgr.AddSupportSkillList.Items.FirstOrDefault(row => row["effect_no"].Text == number);
        Play(row.Exists ? Learn(row) : null, CardsOf(skill), sign: null);
        if (!row.Exists)
            World.Log.Note("battle", $"There is no support skill {number}");
    }

    /// <returns>The effect that has still to be played on all targets.</returns>
    string? Show(SkillShow show, EFFECT_TYPE type, Json skill, Json info, BattleCard[] targets, bool isBeforeBattle)
    {
        if (show.Kind == SkillShow.Way.Unknown)
            return FindAdditionalEffect(type, skill, targets);

        string sign = SkillSign.Of(type);
        bool isMark = show.Kind == SkillShow.Way.Mark || show.Kind == SkillShow.Way.MarkOrEffect && !isBeforeBattle && IsPowerUpEffect(skill, info, targets);
        skillSoundLabel = isMark ? "" : show.Sound;
        switch (show.Kind)
        {
            case var _ when isMark: Array.ForEach(targets, card => PowerUpEffectProc(card, sign)); break;
            case SkillShow.Way.Effect or SkillShow.Way.MarkOrEffect: return show.Effect;
            case SkillShow.Way.Rule: KravoltAshkarnMaster(skill, targets, sign); break;
            case SkillShow.Way.Cloak: Array.ForEach(targets, CloakingDevices); break;
            case SkillShow.Way.Station: Array.ForEach(targets, MervolkTheMerciless); break;
        }

        return null;
    }

    /// <summary>A sure skill for the own side lasts; one that may fail, and helps its owner too, is shown when it works.</summary>
    bool IsPowerUpEffect(Json skill, Json info, BattleCard[] targets)
    {
        int owner = ToInt(skill["unid"]);
        if (targets.Length == 0 || bMgr.GetCard(owner)?.ally_enemy_flag != targets[0].ally_enemy_flag)
            return false;
        return ToInt(info["skill_prob"]) >= 100 || !Array.Exists(targets, card => card.unitID == owner);
    }

    /// <summary>Skills that are newer than this program.</summary>
    string? FindAdditionalEffect(EFFECT_TYPE type, Json skill, BattleCard[] targets)
    {
        var row = bMgr.AddSkillList.Items.FirstOrDefault(row => row["effect_type"].Whole == (int)type);
        if (!row.Exists)
        {
            World.Log.Note("battle", $"EFFECT_TYPE {type} is not found! ");
            return null;
        }

        string? effect = Learn(row);
        if (Is("is_powerup"))
            Array.ForEach(targets, card => PowerUpEffectProc(card, sign: null));
        else if (Is("is_powerdown"))
            Array.ForEach(targets, card => PowerDownEffectProc(card, sign: null));
        else if (Is("is_reduce_powerup"))
            KravoltAshkarnMaster(skill, targets, sign: null);
        else if (Is("is_cloak"))
            Array.ForEach(targets, CloakingDevices);
        else
            return effect;
        return null;

        bool Is(string kind) => row[kind].Text == "true";
    }

    /// <summary>Takes over an effect's sound, and its place when it has none yet.</summary>
    /// <returns>The effect's name.</returns>
    string? Learn(Json row)
    {
        skillSoundLabel = row["sound"].Text ?? skillSoundLabel;
        if (row["anim_name"].Text is not { Length: > 0 } name)
            return null;
        effectDic.TryAdd(name, BattleWeaponEffectManager.ReadVector(row["position"]));
        return name;
    }

    void Play(string? effect, BattleCard[] targets, string? sign)
    {
        if (skillSoundLabel.Length > 0)
            PlaySound(skillSoundLabel, SOUND_TYPE.OTHER);
        if (effect == null)
            return;
        foreach (var card in targets)
            PlayEffect(card, effect, sign: sign);
    }

    /// <summary>Those of a skill's targets that are on the board.</summary>
    BattleCard[] CardsOf(Json skill) => [.. skill["skltunidary"].Items.Select(unit => bMgr.GetCard(ToInt(unit))).OfType<BattleCard>().Distinct()];
}
