/*
 * Turns a game into nested dictionaries and lists, built afresh at each call. The overload for a
 * card serves both the hand and the units, so a card has the same keys in either list.
 */
namespace Orvo.Quest;

/// <summary>Tells the driver and tests how a lane game stands, in plain numbers.</summary>
static class QuestFacts
{
    /// <summary>
    /// An empty place in the hand stays in its list as null, so an entry's index is still its
    /// place.
    /// </summary>
    public static Dictionary<string, object?> Of(QuestGame game) => new()
    {
        ["state"] = game.GameState.ToString(),
        ["outcome"] = game.BattleState.ToString(),
        ["time"] = Rounded(game.Stage.Time),
        ["isPaused"] = game.Pause,
        ["isAuto"] = game.Player.UseAutoMode,
        ["isFast"] = game.FastForwarding,
        ["life"] = Rounded(game.Player.Life),
        ["enemyLife"] = Rounded(game.Enemy.Life),
        ["cost"] = Rounded(game.Player.CurrentCost),
        ["held"] = game.Player.SelectedCard?.CardSerial,
        ["hand"] = game.Player.Hands.Select(static card => card == null ? null : (object?)Of(card)).ToList(),
        ["containers"] = new Dictionary<string, object?>
        {
            ["bronze"] = game.Container.PoolBronze,
            ["silver"] = game.Container.PoolSilver,
            ["gold"] = game.Container.PoolGold,
        },
        ["units"] = game.Stage.GetCardsList().Select(static card => (object?)Of(card)).ToList(),
    };

    /// <summary>
    /// The cell is [line, row], or null off the stage; the stack is null for a card that doesn't
    /// stack.
    /// </summary>
    static Dictionary<string, object?> Of(QuestCard card) => new()
    {
        ["serial"] = card.CardSerial,
        ["name"] = card.CardName,
        ["side"] = card.IsPlayer ? "player" : "enemy",
        ["type"] = card.CardType,
        ["cost"] = card.Cost,
        ["cell"] = card.ExistsOnStage ? new List<object?> { card.Cell.Line, card.Cell.Row } : null,
        ["life"] = Rounded(card.Life),
        ["atk"] = Rounded(card.Atk),
        ["stack"] = card.IsStackCard ? card.StackNum : null,
    };

    /// <summary>
    /// The float is widened before rounding, so 0.1f gives 0.1 without its trailing digits. Halves
    /// go to the even digit: 0.125 gives 0.12.
    /// </summary>
    static double Rounded(float number) => Math.Round(number, 2);
}
