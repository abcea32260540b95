namespace Orvo.Loader;

using Ixtrel;
using Orvo.Apps;
using Orvo.AssetBundles;
using Orvo.Localizations;
using Orvo.Login;

/// <summary>Shows how far the new bundles are, with something to read meanwhile, and leads on.</summary>
public sealed class LoaderManager : Component
{
    /// <summary>The seconds for which the player can see that everything is there.</summary>
    const float CompletionDelay = 1;

    /// <summary>The seconds from then on for which the screen is kept awake.</summary>
    const float AwakeAfterwards = 30;

    /// <summary>The share of its light that the scenery has here, as its animation says.</summary>
    const float Light = 0.35f;

    /// <summary>The width of the bar at the beginning.</summary>
    public float progressInitialNum = 80;

    /// <summary>The width of the bar at the end.</summary>
    public float progressFinalNum = 320;

    public Text textIndicatorNum = null!;
    public Button buttonNext = null!;
    public SceneObject gameObjectLogo = null!, gameObjectNews = null!;
    public SceneObject? rectTransformProgress;

    /// <summary>The bar and its number.</summary>
    [At("Progress")]
    public SceneObject progress = null!;

    [At("Scenery")]
    public Animator scenery = null!;

    /// <summary>Raised when there is time to read the news.</summary>
    public readonly Event onBegun = new();

    /// <summary>Raised when everything is there, and the player had a moment to see it.</summary>
    public readonly Event onCompleted = new();

    string _loading = "", _decimalSign = "";
    float _progress;
    bool _isCacheClear = true, _isMoveScene;

    /// <summary>Whether the way on is not open yet.</summary>
    internal bool IsLoading => IsRunning && !buttonNext.Object.IsActive;

    IDesktop Desktop => World.The<Display>().Desktop;

    /// <summary>Opens the way on. The progress, which may end at 99.9 %, says nothing any more.</summary>
    [Callable]
    public void ShowNext()
    {
        buttonNext.Object.IsActive = true;
        progress.IsActive = false;
    }

    /// <summary>Tells that one of the news can't be read. The loader goes on.</summary>
    [Callable]
    public void ShowNetworkErrorSimpleDialog() => AlertDialog.ShowError(LocalizationManager.Instance.GetValue("UNITY_CLIENT_ERROR_NETWORK_SIMPLE"));

    /// <summary>Leads to the scene that the loader was called with, or into the game.</summary>
    [Callable]
    public void GoOn()
    {
        if (Controller.SceneParams.GetValueOrDefault("scene") is string { Length: > 0 } scene)
            Controller.LoadScene(scene, new Dictionary<string, object?> { ["light"] = Light });
        else
            LoginBase.GetInstance<LoginAuthorize>().Execute(LoginAuthorize.DoDefaultDoneAction);
    }

    /// <summary>Finds the progress in whole percent.</summary>
    internal static int Target(int done, int total) => total < 1 ? 0 : Math.Min(done, total) * 100 / total;

    protected override void OnCreated()
    {
        if (World.Find<LoaderManager>() != null)
        {
            Object.Destroy();
            return;
        }

        World.Set(this);
        buttonNext.Object.IsActive = gameObjectLogo.IsActive = gameObjectNews.IsActive = false;
        float light = Controller.SceneParams.GetValueOrDefault("light") as float? ?? Light;
        scenery.Play("Load", start: Math.Min(light / Light, 1)); // from the light that the title has left
    }

    protected override void OnStart() => StartRoutine(Begin());

    protected override void OnUpdate()
    {
        if (_isCacheClear)
            return;
        int total = InitCheck.AbTotalNum;
        _progress += (Target(InitCheck.AbDownloadedNum, total) - _progress) * Math.Min(1, Clock.RealDelta);
        int tenths = (int)MathF.Round(_progress * 10); // unlike a float it is never boxed
        if (total == 0)
            textIndicatorNum.Set(_loading);
        else
            textIndicatorNum.Set($"{_loading}: {tenths / 10}{_decimalSign}{tenths % 10}%");
        ShowProgress();

        if (InitCheck.CheckState != InitCheck.InitCheckState.FINISHED || _isMoveScene)
            return;
        _isMoveScene = true;
        AudioHelper.ApplyMasterVolumeFromSystemData();
        StartRoutine(Complete());
    }

    protected override void OnDestroyed() => Desktop.IsKeptAwake = false;

    IEnumerator<Wait> Begin()
    {
        bool isOld = SystemData.LastVersion < InitCheck.NeedCacheMinVersion;
        Controller.SetContentArea(spread: true, withAnimation: false);
        gameObjectLogo.IsActive = !SystemData.HasAccount;
        gameObjectNews.IsActive = SystemData.HasAccount;
        AudioManager.StopAll(-1);
        AssetBundleManager.ReleaseAll();
        ShowProgress();
        Desktop.IsKeptAwake = true;
        Controller.OnBackPressed += static () => { }; // nobody goes back from here
        _loading = LocalizationManager.Instance.GetValue("UNITY_CLIENT_LOADING");
        _decimalSign = LocalizationManager.Instance.NumberFormat.NumberDecimalSeparator;
        textIndicatorNum.text = _loading;
        yield return Wait.Step;

        onBegun.Raise();
        if (isOld)
            yield return Wait.All(InitCheck.ClearAllCaches());
        _isCacheClear = false;
        StartRoutine(InitCheck.Check());
        SystemData.UpdateLastVersion();
    }

    IEnumerator<Wait> Complete()
    {
        yield return Wait.RealSeconds(CompletionDelay);
        onCompleted.Raise();
        yield return Wait.RealSeconds(AwakeAfterwards - CompletionDelay);
        Desktop.IsKeptAwake = false;
    }

    void ShowProgress()
    {
        if (rectTransformProgress?.Box is { } bar)
            bar.Width = float.Lerp(progressInitialNum, progressFinalNum, _progress / 100);
    }
}
