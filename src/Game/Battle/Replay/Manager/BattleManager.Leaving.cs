namespace Orvo.Battle;

using Orvo.Apps;
using Orvo.Localizations;
using static BattleDefine;
using static BattleUtil;

/// <summary>The ways out of a battle, and what each of them puts back: the player's speed, the marks of a crash.</summary>
public partial class BattleManager
{
    /// <summary>The crash mark of a battle whose cards are still being loaded. A battle that ends the program leaves its mark, and the next start can tell.</summary>
    internal const string LoadingMarker = "BattleStanby";

    /// <summary>The crash mark of a battle that can be seen.</summary>
    internal const string PlayingMarker = "BattleStart";

    /// <summary>Leaving first shows the result page. A script asks for it by its variable "result_page".</summary>
    public bool bindFlag;

    /// <summary>JSON that fills the result page.</summary>
    public string bindText = "";

    [At("Content/Battle/ResultPage")]
    public SceneObject resultPageObj = null!;

    /// <summary>The crash mark that this battle has left. It takes away no other: earlier ones belong to battles that did end the program.</summary>
    string? _marker;

    bool isSkipPushed;

    /// <summary>Leaves the battle. Only the first call counts.</summary>
    public void Skip()
    {
        if (isSkipPushed)
            return;
        isSkipPushed = true;
        isAvailable = false;
        RemoveMarkers();
        PlaySound("se_sys_menu_entr", SOUND_TYPE.OTHER);
        Clock.Scale = 1;
        Controls.RestoreSpeed();
        StopAll();
        Endings.overlay.Clear();
        BattleObjectPool.Instance.Clear();
        // Behind the words before a fight, and before a replay, it is dark already: the board must not flash up.
        float darkness = bUiEffect.Black.Object.IsActive ? bUiEffect.Black.color.A : 0;
        StartRoutine(bUiEffect.Fade(bUiEffect.Black, fadeFlag: true, FADE_FRAME_NUM, activeFlag: true, startAlpha: darkness));
        if (!bindFlag)
        {
            Leave(variableDic);
            return;
        }

        Controller.EndProcessing(); // the board may not have been ready
        resultPageObj.IsActive = true;
        resultPageObj.Get<BattleResult>()!.Initialize(bindText);
    }

    protected override void OnDestroyed()
    {
        RemoveMarkers();
        BattleUtil.Destroy();
        if (isAvailable)
            Controls.RestoreSpeed();
    }

    /// <summary>Tells the player that there is nothing to see, and goes on as after a battle.</summary>
    void Refuse(string script, string why)
    {
        World.Log.Warning($"The battle can't be shown: {why}");
        var variables = new PageVariables(Json.TryRead(script, out var all) ? all["variable"] : default);
        Controller.EndProcessing();
        var error = AlertDialog.ShowError(LocalizationManager.Instance.GetValue("APP_BATTLE_UNREADABLE"), () => Leave(variables));
        error.Cancelable = false;
        error.EndsWithScreen = true;
    }

    /// <summary>Leads back into the prologue, or to the page that follows the battle. Without such a page it leads home.</summary>
    static void Leave(PageVariables variables)
    {
        if (variables.IsTutorial)
        {
            Controller.LoadScene("Tutorial", new Dictionary<string, object?> { ["json"] = variables.TutorialStep });
            return;
        }

        Controller.LoadUrlOrHome(variables.Callback);
    }

    /// <summary>Leaves a mark in place of the last one of this battle.</summary>
    /// <param name="marker">Null: nothing is risky any more.</param>
    internal void SetMarker(string? marker)
    {
        if (_marker != null)
            LogManager.RemoveLog(LogManager.LogType.Crash, _marker);
        if (marker != null)
            LogManager.AddLog(LogManager.LogType.Crash, marker);
        _marker = marker;
    }

    void RemoveMarkers()
    {
        World.The<Application>().Paused -= RemoveMarkers;
        SetMarker(null);
    }

    void StopAll()
    {
        Component[] busy =
            [bceMgr, bcControl, bCardAction, beMgr, _damage, bUiEffect, _cutin, .. Header.Object.All<SkillLamps>(), bcGen, bCamera, Header, Endings, this];
        Array.ForEach(busy, static component => component.StopRoutines());
        bceMgr.CoroutineCount.Reset();
        bcControl.CoroutineCount.Reset();
        bCardAction.CoroutineCount.Reset();
        bUiEffect.CoroutineCount.Reset();
        foreach (var shot in World.All<BattleCollisionBullet>())
            shot.Object.Destroy();
    }
}
