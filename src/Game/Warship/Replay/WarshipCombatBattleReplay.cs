namespace Orvo.WarshipCombat;

/// <summary>Plays a replay without the bridge, for pages that open the scene "WarshipCombatBattle".</summary>
public sealed class WarshipCombatBattleReplay : Component
{
    /// <summary>What is seen until the replay begins.</summary>
    public SceneObject Loading = null!;

    protected override void OnStart() => StartRoutine(Play());

    IEnumerator<Wait> Play()
    {
        Controller.SetContentArea(spread: false, withAnimation: false);
        var replay = WarshipCombatBattleManager.Create(host: null);
        while (!replay.isGameReady)
            yield return Wait.Step;
        Loading.IsActive = false;
        replay.StartBattle();
    }
}
