namespace Orvo.Quest;

/// <summary>The computer's side. It puts its top card at intervals or follows a scenario, and never spends its cost.</summary>
public sealed class QuestEnemy(QuestGame game) : QuestCharacter(game)
{
    /// <summary>Seconds until the first put by interval.</summary>
    [Bound] public float InitialIntervalTime { get; set; }

    protected override QuestHud.LifeBar Bar => Game.UIManager.Enemy;

    protected override string LifeLogId => QuestPlayLog.LogIdEnemyLife;

    internal override void SetUp()
    {
        base.SetUp();
        ElapsedTime = IntervalTime - InitialIntervalTime;
    }

    internal void Update(float delta)
    {
        if (Game.EnemyScenario.Enable)
        {
            Game.EnemyScenario.Progress(delta);
        }
        else if (ElapsedTime >= IntervalTime)
        {
            int row = DetermineRow();
            var card = row >= 0 ? DrawCard(0) : null;

            // A refused card goes to the bottom: one that is too dear must not hold up the others.
            if (card != null && !Game.Stage.Put(card, row))
                ReturnToDeck(card);
            ElapsedTime = 0;
        }

        ElapsedTime += delta;
    }
}
