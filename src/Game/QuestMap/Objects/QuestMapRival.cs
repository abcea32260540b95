namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>An opponent. Enemies and bosses share the keys that describe them, and the encounter.</summary>
abstract class QuestMapRival : QuestMapUnit
{
    public override bool IsNeedCommunicationBefore => true;

    public override void Show()
    {
        base.Show();
        if (IsShown)
            Piece.SetMiniMap(MapObjectParams.Enemy, IsDiasableSearch);
    }

    public override void EncountPlayer()
    {
        base.EncountPlayer();
        Hud.EncountRival(this);
        LeaveCell();
    }

    /// <param name="key">Makes the page's key for a field such as "name".</param>
    protected void Parse(Func<string, string> key, UiType usual, Side side, string insigniaKey, string commandKey)
    {
        UiTypeData = (UiType?)Page.Int(key("ui_type")) ?? usual;
        IsDummy = Page.GetKey(key("dummy"));
        IsDiasableSearch = Page.GetKey(key("search_disable"));
        Record = new CardRecord
        {
            SideParams = side,
            Name = Page.Quoted(key("name")) ?? "",
            Comment = Page.Quoted(key("comment")) ?? "",
            Lvl = Page.Text(key("lvl")) ?? "",
            Capacity = Page.Text(key("cost")) ?? "",
            Class = Page.Text(key("class")) ?? "",
            InsigniaKey = Page.CheckKeyNotEmpty(key("class")) ? insigniaKey : "",
            CommandBattle = Page.Text(commandKey) ?? "",
            IsAvoid = Page.GetKey(key("avoid")),
            IsMaxAttack = new MaxAttack(Page.CheckKey(key("max_attack_flag")), Page.GetKey(key("max_attack_flag"))),
        };
        if (Params.IsTargetSearch)
            Piece.SetMiniMap(MapObjectParamsData, IsDiasableSearch);
    }

    /// <summary>Gives the card its picture and icon, if the page numbers it. These cards share one table of pictures.</summary>
    protected void Dress(Func<string, string> key)
    {
        LoadCardImage(ImageKey("enemy_img_ms"), ImageKey("enemy_dummy_img_ms"));
        SetIcon(Page.GetKey(key("ally_icon")), Page.GetKey(key("icon")), Page.GetKey(key("bounty_boss")), Page.GetKey(key("invisible_icon")));
    }
}
