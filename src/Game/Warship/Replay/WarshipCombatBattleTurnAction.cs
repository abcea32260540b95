namespace Orvo.WarshipCombat;

/// <summary>Starts the action that a turn names, and has what all actions share: smoke, explosions, the breaking ship, the shake.</summary>
public sealed class WarshipCombatBattleTurnAction : Component
{
    const float IdleSeconds = 1;
    const int FullHull = 100;

    public WarshipCombatBattleManager manager = null!;
    public Animator CameraAnim = null!;
    public AnimWithCam animWithCam = null!;

    /// <summary>The part of the HUD that shakes.</summary>
    public SceneObject CanvasObj = null!;

    public float shakeCameraX = 0.5f, shakeCameraY = 0.4f, shakeCameraTime = 1;
    public float shakeCanvasX = 10, shakeCanvasY = 10, shakeCanvasTime = 1;

    /// <summary>Seconds that pass before a lost fighter may blow up. The two are added.</summary>
    public float DestroyVehicleWaitTime, DestroyVehicleWaitTimeRatio;

    IReadOnlyDictionary<string, TurnAction> _turnActionDic = null!;

    public delegate void TurnAction(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn);

    /// <summary>The number of turns in the script.</summary>
    public int SumTurnNum => Script.Steps.Count;

    /// <summary>The clean-up that a turn leaves to the start of the next one.</summary>
    internal Action? NextTurnAction { get; set; }

    internal ReplayScript Script => manager.Script;

    internal WarshipCombatBattleUiManager Hud => manager.wcUiManager;

    public void Initialize() => _turnActionDic = new TurnChoreography(this).Actions;

    public void Execute(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        NextTurnAction?.Invoke();
        NextTurnAction = null;
        string? effect = Script[turn].Effect;
        if (effect == null && SumTurnNum == 1)
        {
            encount(player, turn);
        }
        else
        {
            Hud.SwitchGaugeGroup(player.index == 1);
            _turnActionDic.GetValueOrDefault(effect ?? "", Idle)(player, enemy, turn);
        }

        showResult(turn);
    }

    public void Smoke(WarshipCombatPlayer player, int hp) => animWithCam.SetSmoke(player.index, Script.SmokeLevel(hp));

    /// <summary>Lets the smoke follow the hull that a turn names, if it names one.</summary>
    public void SpitSmoke(WarshipCombatPlayer player, int turn)
    {
        if (Script[turn].Gauges.Hull is { IsPresent: true } hull)
            Smoke(player, hull.Target ?? FullHull);
    }

    /// <summary>Cuts to the player's opponent, and lets it explode.</summary>
    public void Explosion(WarshipCombatPlayer player, int explosionSize)
    {
        CameraAnim.Play($"CameraWarshipDamage{player.enemy.index}");
        animWithCam.ExplosionScript(player.enemy.index, explosionSize);
    }

    /// <summary>Breaks the ship if the turn says so.</summary>
    /// <returns>Whether the ship breaks.</returns>
    public bool Defeat(WarshipCombatPlayer player, int turn)
    {
        if (!Script[turn].IsShipBroken)
            return false;
        StartRoutine(ShipBreak(player));
        return true;
    }

    public void Shake()
    {
        CameraAnim.Object.Parent!.Shake(new Vector3(shakeCameraX, shakeCameraY, 0), shakeCameraTime);
        CanvasObj.Shake(new Vector3(shakeCanvasX, shakeCanvasY, 0), shakeCanvasTime);
    }

    internal void EndTurn() => manager.wcGameManager.IsTurnEnd = true;

    /// <summary>Shows the banner of the result beside the last turn.</summary>
    void showResult(int turn)
    {
        if (turn == SumTurnNum)
            Hud.Result(Script.Result);
    }

    void Idle(WarshipCombatPlayer player, WarshipCombatPlayer enemy, int turn)
    {
        CameraAnim.Play($"CameraWarshipIdle{player.index}");
        Hud.ExecuteTurn(player, turn);
        this.WaitMethod(IdleSeconds, EndTurn);
    }

    void encount(WarshipCombatPlayer player, int turn)
    {
        Hud.InvisibleGaugeGroup();
        CameraAnim.Play("CameraWarshipStart");
        Hud.ExecuteTurn(player, turn);
        this.WaitAnimation(CameraAnim, ["CameraWarshipIdle1", "CameraWarshipIdle2"], [0.2f, 0.2f], EndTurn);
    }

    IEnumerator<Wait> ShipBreak(WarshipCombatPlayer player)
    {
        CameraAnim.Play($"CameraWarshipIdle{player.index}");
        Hud.Kill();
        player.Kill();
        for (int size = 1; size <= 3; size++)
        {
            animWithCam.ExplosionScript(player.index, size);
            WarshipCombatBattleSound.Play(WarshipCombatBattleSound.Explosion);
            yield return Wait.Seconds(0.5f);
        }

        Smoke(player, FullHull);
    }
}
