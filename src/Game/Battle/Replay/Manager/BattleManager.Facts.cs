namespace Orvo.Battle;

/// <summary>The battle in plain numbers.</summary>
public partial class BattleManager : IFacts
{
    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["turn"] = Math.Clamp(Turn - 1, 0, _clock.LastTurn),
        ["turnCurrent"] = Turn,
        ["lastTurn"] = _clock.LastTurn,
        ["isOver"] = IsOver || skipScreenButton.Object.IsActive, // traps and penalties have no turns
        ["outcome"] = _script?.Outcome.ToString(),
        ["speed"] = Controls.SliderValue,
        ["units"] = Units(),
        ["running"] = new Dictionary<string, object?>
        {
            ["moves"] = bcControl?.CoroutineCount.Count,
            ["attacks"] = bceMgr?.CoroutineCount.Count,
            ["reactions"] = bCardAction?.CoroutineCount.Count,
            ["interface"] = bUiEffect?.CoroutineCount.Count,
            ["panels"] = _panels?.Count ?? 0,
        },
    };

    /// <summary>Lists the units that stand on the board.</summary>
    List<object?> Units()
    {
        var units = new List<object?>();
        foreach (var card in _board)
        {
            var cell = _board.Find(card.unitID);
            units.Add(new Dictionary<string, object?>
            {
                ["id"] = card.unitID,
                ["side"] = cell.Side,
                ["cell"] = new List<object?> { cell.Row, cell.Column },
                ["life"] = card.Life,
                ["stack"] = card.stackNum,
            });
        }

        return units;
    }
}
