namespace Orvo.Maintenance;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>Says that the server is closed for a while, with the news about it. All ways lead back to the title.</summary>
public sealed class MaintenanceManager : Component
{
    public const string RESOURCE_MAINTENANCE_MANAGER = "Prefab/Maintenance/MaintenanceManager";

    [Callable]
    public void LoadOpening() => Controller.LoadScene("Opening");

    /// <summary>Tells that the news can't be loaded.</summary>
    /// <param name="isElement">Whether it is only one of them. The others are still there to read.</param>
    [Callable]
    public void OnError(bool isElement) => AlertDialog.ShowError(
        LocalizationManager.Instance.GetValue(isElement ? "UNITY_CLIENT_ERROR_NETWORK_SIMPLE" : "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION"),
        isElement ? null : LoadOpening);

    protected override void OnCreated()
    {
        if (World.Find<MaintenanceManager>() != null)
        {
            Object.Destroy();
            return;
        }

        World.Set(this);
        Controller.OnBackPressed += LoadOpening;
    }

    protected override void OnStart() => Controller.SetContentArea(spread: true, withAnimation: true);

    protected override void OnDestroyed() => Controller.OnBackPressed -= LoadOpening;
}
