namespace Orvo.Controllers.Slidable;

using Orvo.Apps;
using Orvo.Localizations;

/// <summary>The dialog with news of the player and of the game, each on a tab.</summary>
public sealed class GlobalNews : Component
{
    public Toggle toggleAdmin = null!, toggleNews = null!;

    /// <summary>Whether the dialog opens on the tab with news of the game when it is next shown.</summary>
    public static bool SelectedToggleAdmin { get => World.The<Choice>().IsAdmin; set => World.The<Choice>().IsAdmin = value; }

    /// <summary>Tells that one of the lists can't be loaded, or only a part of it.</summary>
    /// <param name="isElement">Whether it is only a part. The rest can be read.</param>
    [Callable]
    public void OnError(bool isElement)
    {
        var error = AlertDialog.ShowError(
            LocalizationManager.Instance.GetValue(isElement ? "UNITY_CLIENT_ERROR_NETWORK_SIMPLE" : "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION"),
            isElement ? null : static () => Controller.LoadScene("Home"));
        if (!isElement)
            error.OnClose += Object.Get<Dialog>()!.Dismiss; // it asks only once; the menu makes a new one
    }

    protected override void OnStart()
    {
        Object.Get<Dialog>()!.OnShow += DialogShow;
        DialogShow();
    }

    void DialogShow() => (SelectedToggleAdmin ? toggleAdmin : toggleNews).isOn = true;

    sealed class Choice
    {
        public bool IsAdmin { get; set; }
    }
}
