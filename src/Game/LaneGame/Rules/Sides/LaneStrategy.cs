namespace Orvo.Quest;

/// <summary>
/// Chooses the lane for an automatic put; the first lane wins a tie. All strategies see the board as the enemy does, also when
/// they play for the player: a lane is blocked when the enemy's entry cell is taken.
/// </summary>
static class LaneStrategy
{
    /// <param name="strategy">1 goes where the player is weakest, 2 also stops cards that are about to get through; all others spread out.</param>
    /// <returns>The lane; -1 when there is none.</returns>
    public static int Choose(QuestGame game, int strategy) => strategy switch
    {
        1 => Emptiest(game.Stage, game.Player, skipsBlocked: true),
        2 => Defend(game),
        _ => Emptiest(game.Stage, game.Enemy, skipsBlocked: true),
    };

    static int Defend(QuestGame game)
    {
        var stage = game.Stage;
        int weakest = Emptiest(stage, game.Player, skipsBlocked: false);
        if (weakest >= 0 && stage.CountCards(weakest, game.Player) == 0 && !IsBlocked(stage, weakest))
            return weakest;
        int threatened = -1, most = 0;
        for (int row = 0; row < stage.Rows; row++)
        {
            int count = stage.CountCards(row, game.Player);
            if (count > most && stage.GetCard(stage.Lines - 2, row) is { IsPlayer: true } && !IsBlocked(stage, row))
            {
                threatened = row;
                most = count;
            }
        }

        return threatened >= 0 ? threatened : Emptiest(stage, game.Enemy, skipsBlocked: false);
    }

    static int Emptiest(QuestStage stage, QuestCharacter owner, bool skipsBlocked)
    {
        int best = -1, fewest = stage.Lines;
        for (int row = 0; row < stage.Rows; row++)
        {
            int count = stage.CountCards(row, owner);
            if (count < fewest && !(skipsBlocked && IsBlocked(stage, row)))
            {
                best = row;
                fewest = count;
            }
        }

        return best;
    }

    static bool IsBlocked(QuestStage stage, int row) => stage.GetCard(stage.Lines - 1, row) != null;
}
