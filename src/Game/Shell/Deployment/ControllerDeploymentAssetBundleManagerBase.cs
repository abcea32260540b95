namespace Orvo.Controllers;

using Orvo.AssetBundles;

/// <summary>
/// Loads a bundle whose main asset is a template, and makes the object in the current scene. There is one manager of each
/// kind, and it outlives the scenes.
/// </summary>
public abstract class ControllerDeploymentAssetBundleManagerBase<T> : Component where T : ControllerDeploymentAssetBundleManagerBase<T>
{
    Routine? _loadWorker;
    string _url = "";

    public enum StateType
    {
        Idle,
        Loading,

        /// <summary>The object has been made.</summary>
        Processing,
    }

    public event Action? OnObjectWasLoaded;

    public StateType State { get; protected set; }

    /// <summary>Whether no other one of its kind has come first.</summary>
    bool isManager => World.Find<T>() is not { } first || first == this;

    public static T GetInstance() => World.The<T>();

    /// <param name="arg">The name of the bundle.</param>
    public virtual void Load(string arg) => StartLoading(LoadWorker(arg.ToLowerInvariant()));

    /// <summary>Forgets the object, which goes with its scene.</summary>
    public virtual void Clear()
    {
        if (_url.Length > 0)
            AssetBundleManager.Release(_url);
        _loadWorker?.Stop();
        _loadWorker = null;
        _url = "";
        State = StateType.Idle;
    }

    /// <summary>Makes this the manager. A second one, from some template, goes at once.</summary>
    protected override void OnCreated()
    {
        if (isManager)
            World.Set((T)this);
        else
            Destroy();
    }

    protected virtual void onError()
    {
        Clear();
        Controller.OnError(Controller.ErrorType.NetworkCommunication);
    }

    /// <summary>Starts a load. One that is still running is abandoned where it stands.</summary>
    protected void StartLoading(IEnumerator<Wait> worker)
    {
        _loadWorker?.Stop();
        _loadWorker = StartRoutine(worker);
    }

    protected virtual IEnumerator<Wait> LoadWorker(string arg)
    {
        bool isIdle = State == StateType.Idle;
        yield return Wait.Step;
        Template? template = null;
        if (isIdle)
        {
            State = StateType.Loading;
            _url = AssetBundleManager.BaseUrl + AssetBundleManager.GetFilenameByUrl(arg);
            AssetBundleManager.Request(_url);
            yield return AssetBundleManager.Arrival(_url);
            template = AssetBundleManager.GetAssetBundle(_url).LoadMainAsset<Template>();
        }

        Controller.EndProcessing();
        yield return Controller.ProcessingEnd;
        if (template == null)
        {
            onError();
            yield break;
        }

        template.Copy();
        AssetBundleManager.Release(_url);
        yield return Wait.Step;
        State = StateType.Processing;
        OnObjectWasLoaded?.Invoke();
    }
}
