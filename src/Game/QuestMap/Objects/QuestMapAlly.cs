/*
 * Reads an ally from the page's numbered keys and opens the fitting panel when the player meets
 * him. Initialize fills the record, pictures, icon and frame before it shows the card on an open
 * cell. EncountPlayer later chooses the panel by UiTypeData.
 */
namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>A friend who gives hints or comes along, or a hunter who hands over bounty points.</summary>
sealed class QuestMapAlly : QuestMapUnit
{
    public void Initialize(QuestMapManager manager, Point cell, int index)
    {
        Initialize(manager, cell, MapObjectParams.Ally, index);
        IsInvisible = Page.Hides($"map_ally_visible{cell}");
        // A missing value means a plain ally. An unknown number is kept, and is reported only when
        // the player meets the card.
        UiTypeData = (UiType?)Page.Int(Key("ui_type")) ?? UiType.Ally;
        IsDummy = Page.GetKey(Key("dummy"));
        IsDiasableSearch = Page.GetKey(Key("search_disable"));
        Record = new CardRecord { Name = Page.Quoted(Key("name")) ?? "", Comment = Page.Quoted(Key("comment")) ?? "" };
        LoadCardImage(ImageKey("ally_img_ms"), ImageKey("ally_dummy_img_ms"));
        if (UiTypeData == UiType.Bounty)
            LoadImage("ally_event_logo");
        SetIcon(isAlly: true, Page.GetKey(Key("icon")), Page.GetKey(Key("bounty_boss")), Page.GetKey(Key("invisible_icon")));
        SetFrame("shield");
        ShowIfOpen();
    }

    public override void Show()
    {
        base.Show();
        // The base may leave the card unshown, and then the mini map must not give it away.
        if (IsShown)
            Piece.SetMiniMap(MapObjectParams.Ally, IsDiasableSearch);
    }

    public override void EncountPlayer()
    {
        base.EncountPlayer();
        if (UiTypeData == UiType.Ally)
            Hud.EncountAlly(this);
        else if (UiTypeData == UiType.Bounty)
            Hud.EncountBountyAlly(this);
        else
            World.Log.Warning($"UiTypeData is invalid. UiTypeData : {UiTypeData}");
        // Done for an invalid type too, so the cell is left in every case.
        LeaveCell();
    }

    /// <summary>
    /// For index 3, "name" becomes "ally_name3". It reads Index, so the base Initialize has to run
    /// before it.
    /// </summary>
    string Key(string field) => $"ally_{field}{Index}";
}
