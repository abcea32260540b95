namespace Orvo.WarshipCombat;

/// <summary>The combat log: what the two ships did in a turn that is past. It stays open while the player pages.</summary>
public sealed class DialogCombatLogSettings : DialogBaseSettings
{
    public Text TextTurn = null!;
    public Button ButtonNext = null!, ButtonPrev = null!;
    public Scroll ScrollRectElement = null!;
    public SceneObject GameObjectNone = null!;
    public Template GameObjectLoopChildMy = null!, GameObjectLoopChildEnemy = null!;

    CombatLog _log = CombatLog.Of(default);

    internal void applyDialogCombatLog(CombatLog log)
    {
        _log = log;
        if (log.Turn != null)
            TextTurn.Set($"{log.Turn} / {State.maxTurn}");
        ButtonNext.Object.IsActive = log.Next > 0;
        ButtonPrev.Object.IsActive = log.Previous > 0;
        GameObjectNone.IsActive = log.Entries.Count == 0;
        ScrollRectElement.content.DestroyChildren();
        foreach (var entry in log.Entries)
        {
            var row = (entry.IsOwn ? GameObjectLoopChildMy : GameObjectLoopChildEnemy).Copy(ScrollRectElement.content);
            row.Get<CombatLogRow>()!.Show(entry.IsOwn ? State.myGuild : State.enemyGuild, entry);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonNext.onClick.Add(() => PageTo(_log.Next));
        ButtonPrev.onClick.Add(() => PageTo(_log.Previous));
    }

    void PageTo(int turn)
    {
        Send("combat_log", RequestKind.CombatLog, ("target_combat_turn", $"{turn}"));
        ScrollRectElement.Position = 1;
    }
}
