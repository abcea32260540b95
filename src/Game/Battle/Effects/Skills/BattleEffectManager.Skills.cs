namespace Orvo.Battle;

using static BattleDefine;
using static BattleUtil;

/// <summary>What the skills of a turn show, by the number of their effect.</summary>
public sealed partial class BattleEffectManager
{
    /// <summary>A skill for more cards than this shows its emblem only once: a whole side of them would hide the fight.</summary>
    const int MostEmblems = 3;

    /// <summary>Skills that have no sound of their own keep that of the skill before.</summary>
    string skillSoundLabel = "";

    /// <param name="skill">What the turn says of the skill.</param>
    /// <param name="info">Its entry in the list of skills.</param>
    public void PlayEffectList(SkillUse skill, SkillInfo info, bool isBeforeBattle) => Play(GetEffectCardDictionary(skill, info, isBeforeBattle));

    /// <summary>A support card has entered: its effect is in a table that comes with the battle.</summary>
    public void PlaySupportSkillEffect(SupportUse support)
    {
        var row = bMgr.AddSupportSkillList?.FirstOrDefault(row => row.Number == support.Effect);
        if (row == null)
            Note(bMgr.AddSupportSkillList != null ? "Skill Type is Not Found!!" : $"AdditionalSupportSkillList is NULL and skill is Missing!!{support.Effect}");
        Play(row != null ? SetCardEffect(CardsOf(support.Targets), Learn(row)) : []);
    }

    /// <summary>Chooses the skill's sound, and shows its marks and special shows.</summary>
    /// <returns>The effects that have still to be played, by card.</returns>
    Dictionary<BattleCard, string> GetEffectCardDictionary(SkillUse skill, SkillInfo info, bool isBeforeBattle)
    {
        var type = info.Effect;
        if (type == EFFECT_TYPE.SELF_DESTRUCT)
            return [];
        var look = SkillLook.Of(type);
        if (look.Show == SkillShow.Unknown)
            return FindAdditionalEffect(type, skill);

        var targets = CardsOf(skill.Targets);
        bool isMarked = look.Show == SkillShow.MarkOrEffect && !isBeforeBattle && IsPowerUpEffect(info, targets, skill.Unit);
        skillSoundLabel = isMarked ? "" : look.Sound;
        ShowEmblem(look, skill);
        switch (isMarked ? SkillShow.Mark : look.Show)
        {
            case SkillShow.Effect or SkillShow.MarkOrEffect: return SetCardEffect(targets, look.Effect);
            case SkillShow.Mark: Array.ForEach(targets, PowerUpEffectProc); break;
            case SkillShow.Cloak: Array.ForEach(targets, CloakingDevices); break;
            case SkillShow.Master: PindrelGrandMaster(skill); break;
            case SkillShow.Dictator: KravoltAshkarnMaster(skill); break;
            case SkillShow.Revenge: GludgeOfRevenge(skill); break;
            case SkillShow.Station: MervolkTheMerciless(skill); break;
        }

        return [];
    }

    static Dictionary<BattleCard, string> SetCardEffect(BattleCard[] targets, string name) => targets.ToDictionary(static card => card, _ => name);

    /// <summary>A sure skill for the own side lasts; one that may fail, and helps its owner too, is shown when it works.</summary>
    bool IsPowerUpEffect(SkillInfo info, BattleCard[] targets, int owner)
    {
        if (targets.Length == 0 || bMgr.GetCard(owner)?.ally_enemy_flag != targets[0].ally_enemy_flag)
            return false;
        return info.Chance >= 100 || !Array.Exists(targets, card => card.unitID == owner);
    }

    /// <summary>Skills that are newer than this program.</summary>
    Dictionary<BattleCard, string> FindAdditionalEffect(EFFECT_TYPE type, SkillUse skill)
    {
        Note($"EFFECT_TYPE {type} is not found! ");
        var row = bMgr.AddSkillList?.FirstOrDefault(row => row.Type == (int)type);
        if (row == null)
        {
            Note(bMgr.AddSkillList != null ? "Skill Type is Not Found!!" : $"AdditionalSkillList is NULL and skill is Missing!!{type}");
            return [];
        }

        string name = Learn(row);
        var targets = CardsOf(skill.Targets);
        ShowEmblem(SkillLook.Of(type), skill);
        if (row.IsPowerUp)
            Array.ForEach(targets, PowerUpEffectProc);
        else if (row.IsPowerDown)
            Array.ForEach(targets, PowerDownEffectProc);
        else if (row.IsReducePowerUp)
            GludgeOfRevenge(skill);
        else if (row.IsCloak)
            Array.ForEach(targets, CloakingDevices);
        else
            return SetCardEffect(targets, name);
        return [];
    }

    /// <summary>Takes over an effect's sound, and its place when it has none yet.</summary>
    /// <returns>The effect's name.</returns>
    string Learn(AdditionalSkill row)
    {
        skillSoundLabel = row.Sound ?? skillSoundLabel;
        if (row.Effect.Length > 0)
            effectDic.TryAdd(row.Effect, row.Place);
        return row.Effect;
    }

    void Play(Dictionary<BattleCard, string> effects)
    {
        if (skillSoundLabel.Length > 0)
            PlaySound(skillSoundLabel, SOUND_TYPE.OTHER);
        foreach (var (card, name) in effects)
            PlayEffect(card, name);
    }

    void ShowEmblem(SkillLook look, SkillUse skill)
    {
        if (look.Emblem.Length == 0)
            return;
        var targets = CardsOf(skill.Targets);
        if (look.Show is SkillShow.Dictator or SkillShow.Revenge) // the others only suffer it
            targets = Array.FindAll(targets, card => card.unitID == skill.Unit);
        if (look.Show == SkillShow.Nothing && bMgr.GetCard(skill.Unit) is { } owner) // its targets may not be there yet
            targets = [owner];
        if (targets.Length <= MostEmblems)
            Array.ForEach(targets, look.ShowEmblemOn);
        else
            look.ShowEmblemOn(Array.Find(targets, card => card.unitID == skill.Unit) ?? targets[targets.Length / 2]);
    }

    /// <summary>Finds those of a skill's targets that are on the board.</summary>
    BattleCard[] CardsOf(int[] units) => [.. units.Select(bMgr.GetCard).OfType<BattleCard>().Distinct()];
}
