namespace Orvo.Quest;

/// <summary>
/// Plays the enemy's cards from one sequence of its scenario, each at its time. A card that can't be put yet is tried again in every
/// step, and the later ones wait behind it.
/// </summary>
public sealed class LaneScenarioController(QuestGame game, int lane)
{
    /// <summary>A lane with so many of the enemy's cards gets no more.</summary>
    public const int MoreRowCardCount = 3;

    public int Lane => lane;

    /// <summary>Seconds since the sequence began.</summary>
    public float Timer { get; private set; }

    /// <summary>The entry that is due next.</summary>
    public int Index { get; private set; }

    public List<QuestEnemyScenario.ScenarioData> ScenarioDataList { get; } = [];

    /// <param name="delta">The seconds since the last step.</param>
    /// <param name="isCommitmentGoal">Whether no card is put before a player's card that has fought its way to the goal.</param>
    public void Progress(float delta, bool isCommitmentGoal)
    {
        if (ScenarioDataList.Count == 0)
            return;
        Timer += delta;
        var entry = ScenarioDataList[Index];
        if (Timer < entry.Time / 10f || !TryPlay(entry, isCommitmentGoal))
            return;
        Index++;
        if (Index < ScenarioDataList.Count)
            return;
        Timer = 0;
        Index = 0;
    }

    public void SetProgress(float timer, int index)
    {
        if (index < 0 || index >= ScenarioDataList.Count)
            return;
        Timer = timer;
        Index = index;
    }

    /// <returns>Whether the entry is done with: put, a pause, or never to be put.</returns>
    bool TryPlay(QuestEnemyScenario.ScenarioData entry, bool isCommitmentGoal)
    {
        var enemy = game.Enemy;
        if (entry.Serial == 0 || FindCard(entry.Uid) is not { } known)
            return true;
        if (known.ExistsOnStage || !IsOpen(entry.Lane, isCommitmentGoal) || enemy.DrawCard(FindInDeck(entry.Uid)) is not { } card)
            return false;
        if (game.Stage.Put(card, entry.Lane))
            return true;
        enemy.ReturnToDeck(card);

        // The enemy's cost never changes: a card that is too dear now always will be.
        return !enemy.CanPay(card) || !card.Marches;
    }

    bool IsOpen(int row, bool isCommitmentGoal)
    {
        var stage = game.Stage;
        return stage.CountCards(row, game.Enemy) < MoreRowCardCount && stage.GetCard(stage.Lines - 1, row) == null
            && !(isCommitmentGoal && stage.GetCard(stage.Lines - 2, row) is { IsPlayer: true, IsCommitmentGoal: true });
    }

    // Loops, since a waiting entry asks in every step and a lambda would be garbage.
    QuestCard? FindCard(int uid)
    {
        foreach (var card in game.Enemy.CardsArray)
        {
            if (card.Uid == uid)
                return card;
        }

        return null;
    }

    int FindInDeck(int uid)
    {
        var deck = game.Enemy.Deck;
        int index = deck.Count - 1;
        while (index >= 0 && deck[index].Uid != uid)
            index--;
        return index;
    }
}
