namespace Orvo.Chats;

using Orvo.Engine;

/// <summary>Keeps the guild's chat up to date and sends the player's messages.</summary>
public sealed class ChatManager : Component
{
    event Action<SortedDictionary<ulong, Chat>>? ReceivedNewMessages;

    /// <summary>After every reading, with all messages by their numbers.</summary>
    public static event Action<SortedDictionary<ulong, Chat>> OnReceivedNewMessages
    {
        add => Instance.ReceivedNewMessages += value;
        remove => Instance.ReceivedNewMessages -= value;
    }

    public static SortedDictionary<ulong, Chat>? CachedMessages => null;

    public static bool HasCachedMessages => CachedMessages != null;

    public static bool IsLegionMember => LegionID is not ("" or "0");

    public static string LegionID { get => Instance._legionID; set => Instance._legionID = value; }

    public static string LegionGroupID { set => Instance._legionGroupID = value; }

    public static bool IsExecutiveUser { get => Instance._isExecutiveUser; set => Instance._isExecutiveUser = value; }

    /// <summary>Nothing is asked for until it is false again.</summary>
    public static bool ShouldStopCheck { get => Instance._shouldStopCheck; set => Instance._shouldStopCheck = value; }

    /// <summary>Seconds between two looks for new messages; 0 never looks.</summary>
    public static float IntervalTime { set => Instance._intervalTime = value; }

    public static int ReadMax => Orvo.Core.SystemData.ChatReadMax;

    static ChatManager Instance => World.The<ChatManager>();

    string _legionID = "0", _legionGroupID = "";
    bool _isExecutiveUser, _shouldStopCheck = true;
    float _intervalTime = -1;

    /// <summary>The newest message counts as new again.</summary>
    public static void ForceUpdate() => Instance.ReceivedNewMessages?.Invoke([]);

    /// <param name="onDone">Whether it was sent, and else why not.</param>
    public static void Write(string message, SubmitType submitType, InputType inputType, Action<bool, string> onDone) => onDone(false, "");
}
