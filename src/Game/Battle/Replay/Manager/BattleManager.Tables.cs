namespace Orvo.Battle;

using Orvo.AssetBundles;
using Orvo.Engine;

/// <summary>Weapons, skills and support skills that are newer than this program: the server sends them as tables.</summary>
public partial class BattleManager
{
    const int TableTimeOut = 300;

    IEnumerator<Wait> LoadTables()
    {
        // All are on their way before the first is waited for.
        string weapons = Ask("AdditionalWeapon"), skills = Ask("AdditionalSkill"), supports = Ask("AdditionalSupportSkill");
        yield return Wait.All(LoadTable(weapons, "additional_weapon", list => AddWeaponList = list));
        yield return Wait.All(LoadTable(skills, "additional_skill", list => AddSkillList = list));
        yield return Wait.All(LoadTable(supports, "additional_support_skill", list => AddSupportSkillList = list));
    }

    static string Ask(string table)
    {
        string url = AssetBundleManager.GetUrlByFilename(AssetBundleManager.GetFilenameByUrl($"Json/Battle/{table}.json"));
        AssetBundleManager.Request(url, TableTimeOut);
        return url;
    }

    IEnumerator<Wait> LoadTable(string url, string list, Action<Json> keep)
    {
        while (AssetBundleManager.GetStatus(url) == AssetBundleManager.Status.Access)
            yield return Wait.Step;

        var status = AssetBundleManager.GetStatus(url);
        string? text = status == AssetBundleManager.Status.Finished ? AssetBundleManager.GetAssetBundle(url).LoadMainAsset<string>() : null;
        if (text != null && Json.TryRead(text, out var table) && table[list].Value is List<object?>)
            keep(table[list]);
        else
            World.Log.Note("battle", $"There is no table {list}: {status}");
        AssetBundleManager.Release(url);
    }
}
