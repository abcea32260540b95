namespace Orvo.Controllers.Slidable;

using Orvo.Apps;
using Orvo.Engine;
using Orvo.Localizations;
using Orvo.Shell;

/// <summary>The dialog with news of the player and of the game, each on a tab.</summary>
public sealed class GlobalNews : Component
{
    public Toggle toggleAdmin = null!, toggleNews = null!;

    /// <summary>One of the lists can't be loaded, or only a part of it.</summary>
    /// <param name="isElement">The rest can be read.</param>
    [Callable]
    public void OnError(bool isElement) => AlertDialog.ShowError(
        LocalizationManager.Instance.GetValue(isElement ? "UNITY_CLIENT_ERROR_NETWORK_SIMPLE" : "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION"),
        isElement ? null : static () => Controller.LoadScene("Home"));

    protected override void OnStart()
    {
        Object.Get<Dialog>()!.OnShow += Select;
        Select();
    }

    void Select() => (World.The<Choice>().IsAdmin ? toggleAdmin : toggleNews).isOn = true;

    /// <summary>The tab to show next.</summary>
    internal sealed class Choice
    {
        public bool IsAdmin { get; set; }
    }
}
