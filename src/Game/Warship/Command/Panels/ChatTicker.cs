namespace Orvo.WarshipCombat;

using System.Globalization;
using Orvo.Chats;
using Orvo.Controllers.Slidable;

/// <summary>The newest line of the guild's chat, which is looked at more often while this is shown.</summary>
public sealed class ChatTicker : Component
{
    /// <summary>Letters that are shown of a longer name.</summary>
    const int LongestName = 7;

    /// <summary>Seconds between two looks at the chat.</summary>
    const float CheckInterval = 5;

    public Text TextSender = null!, TextChat = null!;

    /// <summary>The sign of the chat, which is shown only beside a line.</summary>
    public SceneObject Icon = null!;

    /// <summary>Shows what the chat has read before the screen came, if anything.</summary>
    internal void ShowNewest()
    {
        TextSender.Set("");
        TextChat.Set("");
        Icon.IsActive = false;
        if (ChatManager.CachedMessages is { } messages)
            onReceivedNewMessages(messages);
    }

    protected override void OnCreated() => ChatManager.OnReceivedNewMessages += onReceivedNewMessages;

    protected override void OnUpdate() => ChatManager.IntervalTime = CheckInterval;

    protected override void OnDestroyed()
    {
        ChatManager.OnReceivedNewMessages -= onReceivedNewMessages;

        // The chat may have been opened or closed meanwhile.
        bool isOpen = World.Find<SlidableChatWindow>() is { IsRunning: true };
        ChatManager.IntervalTime = isOpen ? SystemData.ChatIntervalTimeWhenOpen : SystemData.ChatIntervalTimeWhenClose;
    }

    void onReceivedNewMessages(SortedDictionary<ulong, Chat> messages)
    {
        ulong newest = SystemData.LastLegionChatID;
        if (newest == 0 || !messages.TryGetValue(newest, out var chat))
            return;
        var name = new StringInfo(chat.Name);
        TextSender.Set((name.LengthInTextElements > LongestName ? name.SubstringByTextElements(0, LongestName) + "…" : chat.Name) + " :");
        TextChat.Set(chat.Message.ReplaceLineEndings(" "));
        Icon.IsActive = true;
    }
}
