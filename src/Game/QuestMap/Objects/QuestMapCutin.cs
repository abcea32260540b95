namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>A moment of story that waits on a cell, unseen unless the page says otherwise.</summary>
sealed class QuestMapCutin : QuestMapUnit
{
    public string Title => Page.Text(Key("title")) ?? "";

    public string Comment => Page.Text(Key("comment")) ?? "";

    public string ButtonLabel => Page.Text(Key("label")) ?? "";

    public string PanelImageKey => ImageKey("cutin_pop_img");

    public void Initialize(QuestMapManager manager, Point cell, int index)
    {
        Initialize(manager, cell, MapObjectParams.Cutin, index);
        IsInvisible = Page.Text($"map_cutin_visible{cell}") != "1";
        LoadImage(PanelImageKey);
        if (!IsInvisible)
            LoadCardImage(ImageKey("cutin_img_ms"));
        SetIcon(Page.GetKey(Key("ally_icon")), Page.GetKey(Key("boss_icon")), Page.GetKey(Key("bounty_boss")), Page.GetKey(Key("invisible_icon")));
        ShowIfOpen();
    }

    /// <summary>Does nothing: only a cell that is open from the start shows its cut-in.</summary>
    public override void OnRevealed()
    {
    }

    public override void EncountPlayer()
    {
        Hud.EncountCutin(this, Hide);
        LeaveCell();
    }

    string Key(string field) => $"cutin_{field}{Index}";
}
