namespace Orvo.Presentation;

using Orvo.Controllers;

/// <summary>Loads and shows scripted presentations.</summary>
public sealed class TweenManager : ControllerDeploymentAssetBundleManagerBase<TweenManager>
{
    /// <summary>A presentation is there.</summary>
    public event Action OnTweenObjectWasLoaded
    {
        add => OnObjectWasLoaded += value;
        remove => OnObjectWasLoaded -= value;
    }
}
