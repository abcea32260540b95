namespace Orvo.Chats;

/// <summary>
/// Keeps the guild's chat up to date and sends the player's messages. All others use its static members, which make it at
/// their first use. This file: what others see.
/// </summary>
public sealed partial class ChatManager : Component
{
    bool shouldStopCheck = true, isExecutiveUser;
    float intervalTime = -1;
    string legionID = "0";
    string? legionGroupID;

    /// <summary>Raised after every reading, with all messages by their numbers. A listener stays until it is removed.</summary>
    public static event Action<SortedDictionary<ulong, Chat>> OnReceivedNewMessages
    {
        add => World.The<Listeners>().Received += value;
        remove => World.The<Listeners>().Received -= value;
    }

    /// <summary>The messages of the last reading. Null before the first one.</summary>
    public static SortedDictionary<ulong, Chat>? CachedMessages => HasCachedMessages ? Instance!.CopyOfChats() : null;

    /// <summary>Whether the first reading has begun.</summary>
    public static bool HasCachedMessages => Instance?.hasFirstConnectionFinished ?? false;

    public static bool IsLegionMember => LegionID is not (null or "" or "0");

    /// <summary>The number of the player's guild; "0" without one.</summary>
    public static string LegionID
    {
        get => Instance?.legionID ?? "0";
        set => Instance?.legionID = value;
    }

    public static string? LegionGroupID
    {
        get => Instance?.legionGroupID;
        set => Instance?.legionGroupID = value;
    }

    /// <summary>Whether the player is an executive, and can write important messages.</summary>
    public static bool IsExecutiveUser
    {
        get => Instance?.isExecutiveUser ?? false;
        set => Instance?.isExecutiveUser = value;
    }

    /// <summary>Whether nobody looks for new messages: after a failure, until the player wants to try again.</summary>
    public static bool ShouldStopCheck
    {
        get => Instance?.shouldStopCheck ?? true;
        set => Instance?.shouldStopCheck = value;
    }

    /// <summary>The seconds between two looks for new messages; 0 or less never looks.</summary>
    public static float IntervalTime
    {
        get => Instance?.intervalTime ?? -1;
        set => Instance?.intervalTime = value;
    }

    /// <summary>The number of messages that one reading asks for.</summary>
    public static int ReadMax => SystemData.ChatReadMax;

    /// <summary>The manager. Null once the game ends: nothing must begin then.</summary>
    static ChatManager? Instance => fieldInstance ?? (isQuitting ? null : World.The<ChatManager>());

    static ChatManager? fieldInstance => World.Current.Find<ChatManager>();

    static bool isQuitting => World.The<Application>().IsOver;

    /// <summary>Lets the newest message count as new again.</summary>
    public static void ForceUpdate() => Instance?.lastChatID = 0;

    /// <param name="onDone">Gets whether the message was sent, and else the reason.</param>
    /// <returns>False when there is nothing to send, or another message is still on its way: then nobody is told anything.</returns>
    public static bool Write(string? message, SubmitType submitType, InputType inputType, Action<bool, string>? onDone) =>
        Instance is { } manager && manager.write(message, submitType, inputType, onDone);

    /// <summary>Puts the oldest message first.</summary>
    public sealed class UInt64Comparer : IComparer<ulong>
    {
        public int Compare(ulong x, ulong y) => x.CompareTo(y);
    }

    /// <summary>The listeners, who outlive the manager.</summary>
    sealed class Listeners
    {
        public event Action<SortedDictionary<ulong, Chat>>? Received;

        public void Tell(SortedDictionary<ulong, Chat> chats) => Received?.Invoke(chats);
    }
}
