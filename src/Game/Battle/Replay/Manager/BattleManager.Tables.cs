namespace Orvo.Battle;

using Orvo.AssetBundles;
using static BattleDefine;

/// <summary>Weapons, skills and support skills that are newer than this program: the server sends them as tables.</summary>
public partial class BattleManager
{
    /// <summary>Loads all tables side by side: the battle waits for the slowest, not for one after another.</summary>
    IEnumerator<Wait> LoadTables()
    {
        foreach (var table in (Routine[])[StartRoutine(InitializeAddWeapon()), StartRoutine(InitializeAddSkill()), StartRoutine(InitializeAddSupportSkill())])
            yield return table;
    }

    IEnumerator<Wait> InitializeAddWeapon() => LoadTable("AdditionalWeapon", "additional_weapon", rows => AddWeaponList = AdditionalWeapon.AllIn(rows));

    IEnumerator<Wait> InitializeAddSkill() => LoadTable("AdditionalSkill", "additional_skill", rows => AddSkillList = AdditionalSkill.AllIn(rows));

    IEnumerator<Wait> InitializeAddSupportSkill() =>
        LoadTable("AdditionalSupportSkill", "additional_support_skill", rows => AddSupportSkillList = AdditionalSkill.AllIn(rows));

    IEnumerator<Wait> LoadTable(string name, string list, Action<Json> keep)
    {
        using var bundle = new BattleBundle(AssetBundleManager.GetUrlByFilename(AssetBundleManager.GetFilenameByUrl($"Json/Battle/{name}.json")));
        yield return Wait.Until(bundle);
        if (bundle.Take<string>() is { } text && Json.TryRead(text, out var table))
            keep(table[list]);
        else
            World.Log.Warning($"Failed to get {name}. mode:{bundle.Status}");
    }
}
