/*
 * Reads an enemy from the page's numbered keys and shows its card if the cell is open. What
 * happens at a meeting is left to QuestMapRival.
 */
namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>An enemy, who waits on a cell for a battle.</summary>
sealed class QuestMapEnemy : QuestMapRival
{
    /// <summary>
    /// The target search must be on and must also cover enemies.
    /// </summary>
    protected override bool IsIconAllowed => Params is { IsTargetSearch: true, IsSearchEnemy: true };

    public void Initialize(QuestMapManager manager, Point cell, int index)
    {
        Initialize(manager, cell, MapObjectParams.Enemy, index);
        IsInvisible = Page.Hides($"map_enemy_visible{cell}");
        Parse(Key, UiType.Enemy, (Side)(Page.Int(Key("side")) ?? 0), ImageKey("ene_insignia_img"), $"command_battle{index}");
        Dress(Key);
        SetFrame("bad");
        ShowIfOpen();
    }

    /// <summary>
    /// For index 4, "side" becomes "ene_side4".
    /// </summary>
    string Key(string field) => $"ene_{field}{Index}";
}
