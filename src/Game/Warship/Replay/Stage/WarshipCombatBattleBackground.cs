namespace Orvo.WarshipCombat;

/// <summary>Gives the far ships the pictures of five classes, other ones in each replay.</summary>
public sealed class WarshipCombatBattleBackground : Component
{
    /// <summary>The number of classes.</summary>
    const int WarshipKind = 5;

    [At("MobWarShips")]
    public SceneObject mobWarshipParent = null!;

    /// <summary>Chooses the classes. To be called when the script has come, before its pictures are loaded.</summary>
    public void Initialize(WarshipCombatBattleParams script, WarshipCombatBattleImage images)
    {
        var warshipList = Enum.GetValues<Warship>();
        int start = World.Random.Next(warshipList.Length);
        for (int i = 0; i < WarshipKind; i++)
        {
            int number = (int)warshipList[(start + i) % warshipList.Length];
            script.AddImageDic[$"mob_warship{i}"] = $"{NetworkManager.GetBaseServer(isSecure: false)}img/ship/warship{number:00}00_c01_l_m.png";
        }

        foreach (var (i, ship) in mobWarshipParent.All<SpriteRenderer>().Index())
            images.SetImage($"mob_warship{i % WarshipKind}", picture => ship.sprite = picture);
    }
}
