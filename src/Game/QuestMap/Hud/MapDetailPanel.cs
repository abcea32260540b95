namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The whole board in large, with its legend and the portraits of those who are wanted.</summary>
sealed class MapDetailPanel : MapPanel
{
    public Text MapDetailTitleText = null!, MapDetailPlanetDetailText = null!;
    public SceneObject TargetContainer = null!;

    /// <summary>The signs of the map, each with its word.</summary>
    [At("Frame/Body/MapDetailExplanationRectTransform")]
    public SceneObject legend = null!;

    public List<WantedTarget> targets = [];
    public Button MapDetailButton = null!;

    QuestMapManager _manager = null!;

    MapValues Page => _manager.MapParams.VariableDic;

    public void Initialize(QuestMapManager manager, string stepSummary)
    {
        _manager = manager;
        MapDetailPlanetDetailText.Set(stepSummary);
        foreach (var sign in legend.Children)
            sign.IsActive = sign.Find<Text>("Text")!.text.Length > 0; // not every server has a word for each
        TargetContainer.IsActive = manager.QuestMapParams.IsValidTargetUi;
        int wanted = Math.Min(targets.Count, Page.Int("target_max") ?? 0);
        int caught = Page.Int("target_destroy") ?? 0;
        for (int i = 0; i < wanted; i++)
        {
            var target = targets[i];
            string key = $"wanted_card_ms[{i}]";
            target.Wanted.IsActive = i < caught && manager.MapParams.ImageDic.CheckKeyNotEmpty(key);
            manager.Pictures.LoadImage(key, target.Show);
        }
    }

    /// <param name="title">A line above the map, for this opening only.</param>
    public void Show(string? title = null)
    {
        if (_manager.MapParams.IsTargetSearch)
            _manager.Map.SetMiniMap();
        if (!Page.CheckKeyNotEmpty("target_max"))
        {
            foreach (var (target, boss) in targets.Zip(_manager.QuestMapBossManager.Bosses))
                target.Show(boss.imageTexture);
        }

        MapSoundManager.Play("se_sys_window_opn");
        MapDetailTitleText.Set(title);
        MapDetailButton.interactable = false;
        Open(() => MapDetailButton.interactable = true);
    }

    [Callable]
    public void CloseMapDetail()
    {
        MapSoundManager.Play("se_sys_window_cls");
        Close();
    }
}
