namespace Orvo.Controllers.ButtonSetting;

using Orvo.Chats;
using Orvo.Controllers.Slidable;

/// <summary>Chosen while the chat window is there.</summary>
public sealed class ButtonSettingChat : ButtonSettingBase
{
    /// <summary>The chat window comes, or goes.</summary>
    public readonly Event onEnable = new(), onDisable = new();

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

    /// <summary>The player has seen that there is something new, and wants a lost connection back.</summary>
    static void ReadAndReconnect()
    {
        SlidableFooter.ChatButton?.Notification = false;
        if (ChatManager.IsLegionMember && ChatManager.ShouldStopCheck)
            ChatManager.ShouldStopCheck = false;
    }
}
