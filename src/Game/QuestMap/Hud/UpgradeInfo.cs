/*
 * Lets the player divide new points between EP and deck cost before they are posted. Show starts a
 * fresh split from AddStatusParams, the buttons replace it through Choose, and each change redraws
 * the total and both rows. Ok posts the split and closes the panel, while Cancel closes it without
 * posting. Show has to come first, since the other methods use the manager and the split that it
 * sets.
 */
namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The panel in which the player shares the points of new levels out between EP and deck cost.</summary>
sealed class UpgradeInfo : MapPanel
{
    public Text ParamValueText = null!;
    public UpgradeRow EpRow = null!, CostRow = null!;
    public SceneObject Frame = null!;

    QuestMapManager _manager = null!;
    UpgradeSplit _split;

    protected override bool SparesLevelUp => true;

    public void Show(QuestMapManager manager)
    {
        _manager = manager;
        // A negative count is taken as no points.
        _split = new UpgradeSplit(Math.Max(0, manager.QuestMapParams.AddStatusParams));
        UpdateUpgradeInfo();
        Open();
        Frame.Get<Column>()!.Arrange(); // its height decides where the banner goes
        manager.QuestMapUiManager.RaiseLevelUp(Frame);
    }

    [Callable]
    public void AddEp(int points) => Choose(_split.WithEp(points));

    [Callable]
    public void AddCost(int points) => Choose(_split.WithCost(points));

    [Callable]
    public void AllEp() => AddEp(_split.Rest);

    [Callable]
    public void AllCost() => AddCost(_split.Rest);

    [Callable]
    public void Auto() => Choose(_split.Auto);

    /// <summary>Closes the panel. The points stay the player's: the next reply brings them again.</summary>
    [Callable]
    public void Cancel()
    {
        MapSoundManager.Play("se_sys_menu_entr");
        Close();
    }

    [Callable]
    public void Ok()
    {
        // Cleared on both ways out of Ok, also when no point was given out; Cancel alone leaves
        // the count as it is.
        _manager.QuestMapParams.AddStatusParams = 0;
        // With 5 points in all and 5 left, nothing was assigned, so there is nothing to post.
        if (_split.Rest == _split.Total)
        {
            Cancel();
            return;
        }

        MapSoundManager.Play("se_sys_menu_entr");
        // Keeps a second click from posting the same points again.
        Interactable = false;
        var network = _manager.QuestMapNetworkManager;
        var points = new Dictionary<string, string> { ["hp"] = StatusBody.Number(_split.AddEp), ["dp"] = StatusBody.Number(_split.AddCost) };
        // The points go out first and without a follow-up; Close is handed to the second request,
        // so the panel stays up until then.
        network.CallbackStatus(null, points, "callback_uppoint");
        network.CallbackStatus(Close);
    }

    void Choose(UpgradeSplit split)
    {
        MapSoundManager.Play("se_sys_menu_entr");
        _split = split;
        UpdateUpgradeInfo();
    }

    void UpdateUpgradeInfo()
    {
        ParamValueText.Set($"{_split.Rest}");
        // With a base of 50, 3 points added and 2 left, the row shows 53 and (+3), and its three
        // buttons are usable.
        EpRow.Show(_manager.QuestMapParams.EpBase, _split.AddEp, _split.Rest);
        CostRow.Show(_manager.QuestMapParams.CostBase, _split.AddCost, _split.Rest);
    }
}
