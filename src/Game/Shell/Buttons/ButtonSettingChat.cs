namespace Orvo.Controllers.ButtonSetting;

using Orvo.Chats;
using Orvo.Controllers.Slidable;

/// <summary>The button of the chat. It is chosen while the chat window is there.</summary>
public sealed class ButtonSettingChat : ButtonSettingBase
{
    /// <summary>Raised when the chat window comes.</summary>
    public readonly Event onEnable = new();

    /// <summary>Raised when the chat window goes.</summary>
    public readonly Event onDisable = new();

    public static void SetEnable()
    {
        foreach (var button in World.Current.All<ButtonSettingChat>())
        {
            button.onEnable.Raise();
            button.Select();
        }
    }

    public static void SetDisable()
    {
        foreach (var button in World.Current.All<ButtonSettingChat>())
        {
            button.onDisable.Raise();
            button.Deselect();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Button.onClick.Add(ReadAndReconnect);
    }

    /// <summary>Takes a click: the player has seen that there is something new, and wants a lost connection back.</summary>
    static void ReadAndReconnect()
    {
        SlidableFooter.ChatButton?.Notification = false;
        if (ChatManager.IsLegionMember && ChatManager.ShouldStopCheck)
            ChatManager.ShouldStopCheck = false;
    }
}
