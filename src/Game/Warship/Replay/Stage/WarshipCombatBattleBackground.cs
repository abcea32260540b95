namespace Orvo.WarshipCombat;

using Orvo.Core;
using Orvo.Engine;

/// <summary>Gives the far ships the pictures of five classes, other ones in each replay.</summary>
public sealed class WarshipCombatBattleBackground : Component
{
    const int WarshipKind = 5;

    public SceneObject MobWarShips = null!;

    /// <summary>To be called when the script has come, before its pictures are loaded.</summary>
    public void Initialize(WarshipCombatBattleParams script, WarshipCombatBattleImage images)
    {
        var classes = Enum.GetValues<Warship>();
        int start = World.Random.Next(classes.Length);
        for (int i = 0; i < WarshipKind; i++)
        {
            int number = (int)classes[(start + i) % classes.Length];
            script.AddImageDic[$"mob_warship{i}"] = $"{NetworkManager.GetBaseServer(isSecure: false)}img/ship/warship{number:00}00_c01_l_m.png";
        }

        foreach (var (i, ship) in MobWarShips.All<SpriteRenderer>().Index())
            images.SetImage($"mob_warship{i % WarshipKind}", picture => ship.sprite = picture);
    }
}
