namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>Places the objects of one kind that the page lists cell by cell.</summary>
abstract class QuestMapManagerBase : MapManagerBase<QuestMapManager>
{
    protected const string CardTemplate = "Prefab/QuestMap/Card";

    /// <summary>Finds the cells for which the page has a key.</summary>
    /// <param name="place">Takes the cell, and the number that the page has for it.</param>
    protected void Scan(string key, Action<Point, int> place)
    {
        foreach (var piece in mapManager.Map.Pieces)
        {
            string cellKey = $"{key}{piece.Point}";
            if (!Page.Contains(cellKey))
                continue;
            if (Page.Int(cellKey) is { } number)
                place(piece.Point, number);
            else
                LeaveOut($"'{cellKey}' has no number");
        }
    }

    protected void LeaveOut(string reason) => World.Log.Warning($"An object of the map is left out: {reason}.");
}
