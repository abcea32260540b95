namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The window of a cut-in: the board darkens, and after a breath a picture comes with a few words.</summary>
sealed class BountyBossInfo : MapPanel
{
    const int MostSounds = 5;

    /// <summary>The most seconds before the window comes. The board is locked meanwhile, whatever a page asks for.</summary>
    const float LongestWait = 10;

    public Text TitleText = null!, Comment = null!;
    public Image MainImage = null!;
    public Button Button = null!;
    public SceneObject Frame = null!;

    /// <param name="appears">Called when the window follows the dark.</param>
    public void Show(QuestMapManager manager, QuestMapCutin cutin, Action appears)
    {
        var page = manager.MapParams.VariableDic;
        if (page.CheckKey("cutin_sound_flag"))
            MapSoundManager.Play([.. Enumerable.Range(1, MostSounds).Select(number => page.Text($"cutin_sound_{number}"))]);
        else
            MapSoundManager.PlayEncounter();

        TitleText.Set(cutin.Title);
        Comment.Set(cutin.Comment);
        Bind(Button, new MapAnswer(cutin.ButtonLabel, () =>
        {
            MapSoundManager.Play("se_sys_menu_entr");
            Close();
        }, IsCancel: true));
        Frame.IsActive = false;
        Open();
        StartRoutine(MapUtil.WaitMethod(Math.Min(page.Float("cutin_wait_time") ?? 1, LongestWait), () =>
        {
            MainImage.sprite = manager.Pictures.GetTexture(cutin.PanelImageKey) ?? World.The<Pictures>()["card/back"];
            Frame.IsActive = true;
            appears();
        }));
    }
}
