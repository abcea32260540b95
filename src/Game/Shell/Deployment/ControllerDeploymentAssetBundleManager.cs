namespace Orvo.Controllers;

/// <summary>Shows an object from a bundle as the content.</summary>
public sealed class ControllerDeploymentAssetBundleManager : ControllerDeploymentAssetBundleManagerBase<ControllerDeploymentAssetBundleManager>;
