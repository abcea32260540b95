/*
 * Fills the board from the page's keys. Place goes through the kinds in a fixed order; for each,
 * Scan looks for a key per cell, and Create puts a card there in place of an earlier one. Objects
 * that can't be placed are skipped with a warning, and the rest still go on. ShowIcon works on
 * what the board holds afterwards, so it belongs after Place.
 */
namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>Puts all that the page lists onto the board, kind by kind. On a shared cell the later kind wins.</summary>
sealed class QuestMapObjects(QuestMapManager manager)
{
    const string Card = "Prefab/QuestMap/Card", Popup = "Prefab/QuestMap/Popup";

    /// <summary>Also those that have been met.</summary>
    public List<QuestMapBoss> Bosses { get; } = [];

    MapValues Page => manager.MapParams.VariableDic;

    public void Place()
    {
        // The order of these calls is the order of precedence: a cut-in replaces an enemy on the
        // same cell, and an enemy replaces a popup.
        Scan("map_popup", (cell, index) => Create<QuestMapPopupEvent>(Popup, cell).Initialize(manager, cell, index));
        Scan("map_item", PlaceItem);
        Scan("map_ally", (cell, index) => Create<QuestMapAlly>(Card, cell).Initialize(manager, cell, index));
        Scan("map_enemy", (cell, index) => Create<QuestMapEnemy>(Card, cell).Initialize(manager, cell, index));
        // Both coordinates select the single boss, and the "map_boss" keys are then not read, even
        // if the position turns out to be invalid.
        if (Page.CheckKey("boss_position_x") && Page.CheckKey("boss_position_y"))
            SetBossSingle();
        else
            Scan("map_boss", (cell, index) => AddBoss(cell).Initialize(manager, cell, index));
        Scan("map_cutin", (cell, index) => Create<QuestMapCutin>(Card, cell).Initialize(manager, cell, index));
    }

    /// <summary>An ally has given the hiding places away.</summary>
    public void ShowIcon()
    {
        foreach (var piece in manager.Map.Pieces)
        {
            // Bosses from a list are passed over; the single one and the enemies show their icons.
            if (piece.MapObject is QuestMapEnemy or QuestMapBoss { isSingle: true })
                ((QuestMapUnit)piece.MapObject).ShowIcon();
        }
    }

    /// <param name="place">Gets the cell, and the number that the page has for it.</param>
    void Scan(string key, Action<Point, int> place)
    {
        foreach (var piece in manager.Map.Pieces)
        {
            string cellKey = $"{key}{piece.Point}";
            // A cell without a key is the normal case and passes silently. A key whose value is no
            // number is reported.
            if (!Page.Contains(cellKey))
                continue;
            if (Page.Int(cellKey) is { } number)
                place(piece.Point, number);
            else
                Warn($"'{cellKey}' has no number");
        }
    }

    void PlaceItem(Point cell, int type)
    {
        // Tested before Create, so that an unknown type doesn't remove what already stands on the
        // cell.
        if (Enum.IsDefined((QuestMapItem.ItemType)type))
            Create<QuestMapItem>(MapItem.Template, cell).Initialize(manager, cell, (QuestMapItem.ItemType)type);
        else
            Warn($"'map_item{cell}' has the unknown type {type}");
    }

    void SetBossSingle()
    {
        // The position comes from the page and may be missing or off the board. Create relies on
        // this test, as it takes the piece for granted.
        if (Page.Point("boss_position_x", "boss_position_y") is { } cell && manager.Map.GetMapPiece(cell) != null)
            AddBoss(cell).InitializeSingle(manager, cell);
        else
            Warn("the boss stands on no cell");
    }

    QuestMapBoss AddBoss(Point cell)
    {
        // The list keeps the boss apart from the board, so it can still be found when its cell no
        // longer holds it.
        Bosses.Add(Create<QuestMapBoss>(Card, cell));
        return Bosses[^1];
    }

    /// <summary>
    /// Needs a cell that is on the board. The card is returned before its own Initialize has run,
    /// which the caller must call.
    /// </summary>
    T Create<T>(string template, Point cell) where T : MapCard, new()
    {
        var piece = manager.Map.GetMapPiece(cell)!;
        // Removes the card of an earlier kind, so that no two objects share the cell.
        piece.MapObject?.Object.Destroy();
        var card = manager.World.Templates.Copy(template, manager.Map.Objects).Add<T>();
        piece.MapObject = card;
        return card;
    }

    void Warn(string reason) => manager.World.Log.Warning($"An object of the map is left out: {reason}.");
}
