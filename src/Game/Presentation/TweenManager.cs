namespace Orvo.Presentation;

using Orvo.Controllers;
using Orvo.Engine;
using Orvo.Shell;

/// <summary>Loads and shows scripted presentations. Until there is a player for them, a placeholder stands in for each.</summary>
public sealed class TweenManager : ControllerDeploymentAssetBundleManagerBase<TweenManager>
{
    string _json = "";

    /// <summary>A presentation is there.</summary>
    public event Action OnTweenObjectWasLoaded
    {
        add => OnObjectWasLoaded += value;
        remove => OnObjectWasLoaded -= value;
    }

    /// <param name="arg">Describes the presentation, as JSON.</param>
    public override void Load(string arg)
    {
        _json = arg;
        base.Load(arg);
    }

    protected override IEnumerator<Wait> LoadWorker(string arg)
    {
        while (World.Scenes.IsChanging)
            yield return Wait.Step;
        Placeholder.Show("Tween", _json);
        Controller.EndProcessing();
        RaiseObjectWasLoaded();
    }
}
