namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>The marks that the HUD draws over the pieces: whom the player can attack, who strikes whom, and what a step or a recovery does.</summary>
sealed class GOMarkers : MapBase<GOManager>
{
    /// <summary>The share of its state after which the sliding marker counts as arrived.</summary>
    const float Arrival = 0.2f;

    public SceneObject AttackCursorParent = null!, SlideAttackCursor = null!, RecoverCursorAnim = null!, HpEffectAnim = null!;

    List<GOEnemy> _targets = [];
    int _steps;

    public override void Initialize(GOManager manager)
    {
        base.Initialize(manager);
        foreach (var cursor in AttackCursorParent.Children)
            cursor.Get<Button>()!.onClick.Add(() => manager.GOPlayer.Challenge(_targets[cursor.Index]));
    }

    public void AttackTargetUpdate()
    {
        ResetAttackTarget();
        if (!mapManager.GOParams.CanAttack)
            return;
        _targets = mapManager.GOPlayer.SearchAround();
        if (_targets.Count > 0)
            MapSoundManager.Play("se_mc_letter_a");
        foreach (var (cursor, enemy) in AttackCursorParent.Children.Zip(_targets))
            Follow(cursor, enemy.Object);
    }

    public void ResetAttackTarget()
    {
        foreach (var cursor in AttackCursorParent.Children)
            cursor.IsActive = false;
    }

    public IEnumerator<Wait> Attack(SceneObject source, SceneObject target)
    {
        Follow(SlideAttackCursor, target, source);
        var animator = SlideAttackCursor.Find<Animator>()!;
        return MapUtil.WaitAnimation(animator, "Show", () => animator.Restart("Hide"), Arrival);
    }

    public void ShowRecovery(bool isShown)
    {
        RecoverCursorAnim.IsActive = false;
        if (isShown)
            Follow(RecoverCursorAnim, mapManager.GOPlayer.Object);
    }

    /// <summary>Lets the HP that a step costs rise from the piece. Steps come faster than a number fades, so several take turns.</summary>
    public void HpEffect()
    {
        if (mapManager.GOParams.HpPlayNum == 0)
            return;
        var number = HpEffectAnim.Children[_steps % HpEffectAnim.Children.Count];
        _steps++;
        number.Find<Text>()!.Set($"-{mapManager.GOParams.HpPlayNum}");
        number.IsActive = true;
        number.Get<GOFollowUi>()!.Initialize(mapManager.MapCamera.Camera, mapManager.GOPlayer.Object, mapManager.GOPlayer.Object, share: 0);
        number.Find<Animator>()!.Restart("ShowValue");
    }

    void Follow(SceneObject marker, SceneObject target, SceneObject? source = null)
    {
        marker.Get<GOFollowUi>()!.Initialize(mapManager.MapCamera.Camera, target, source);
        marker.IsActive = true;
    }
}
