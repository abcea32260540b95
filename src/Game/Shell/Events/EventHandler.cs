namespace Orvo.Events;

using Ixtrel;
using Orvo.Settings;

/// <summary>Lets a template do things in the shell without code: a list of them, done one after the other.</summary>
public sealed partial class EventHandler : Component
{
    public Invocation[] invocations = [];

    [Callable]
    public void Invoke()
    {
        foreach (var invocation in invocations)
            Invoke(invocation);
    }

    void Invoke(Invocation what)
    {
        switch (what.EventType)
        {
            case EventType.Load:
                Controller.Load(what.Resource, ToParams(what.LoadParams), what.ResetAllNetworkRequests, what.IsFade);
                break;
            case EventType.LoadLevel:
                Controller.LoadScene(what.LevelName, ToParams(what.LevelParams), what.ResetAllNetworkRequests, what.IsFade);
                break;
            case EventType.LoadUrl:
                Controller.LoadUrl(what.Absolute ? what.Url : NetworkManager.GetUri(what.Url), ToForm(what.Post), what.ResetAllNetworkRequests);
                break;
            case EventType.SetMenu:
                Controller.SetMenu(what.MenuType);
                break;
            case EventType.ToggleChatWindow:
                Controller.ToggleChatWindow(toggledByUser: true);
                break;
            case EventType.SetChatWindow:
                Controller.SetChatWindow(what.Visible, what.WithAnimation);
                break;
            case EventType.SetContentArea:
                Controller.SetContentArea(what.Spread, what.WithAnimation);
                break;
            case EventType.PlaySound:
            case EventType.PlaySoundWhenToggleIsOn when what.Toggle is { isOn: true }:
                AudioManager.Play(what.SoundLabelName, -1);
                break;
            case EventType.OpenOtherGame:
                Application.OpenAddress(SystemData.OtherGameUrl);
                break;
            case EventType.OpenSettingDialog:
                SettingManager.Open();
                break;
        }
    }

    /// <summary>Makes a form of pairs. Of equal keys the first one counts. Without pairs there is no form at all.</summary>
    static Dictionary<string, string>? ToForm(StringStringPairs[] pairs) =>
        pairs.Length == 0 ? null : pairs.DistinctBy(static pair => pair.Key).ToDictionary(static pair => pair.Key, static pair => pair.Value);

    static Dictionary<string, object?>? ToParams(StringStringPairs[] pairs) =>
        ToForm(pairs)?.ToDictionary(static pair => pair.Key, static object? (pair) => pair.Value);
}
