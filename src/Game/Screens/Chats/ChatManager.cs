namespace Orvo.Chats;

using Orvo.Core;
using Orvo.Engine;

/// <summary>
/// Keeps the guild's chat up to date and sends the player's messages. All others use its static members, which make it at
/// their first use. This file: what others see.
/// </summary>
public sealed partial class ChatManager : Component
{
    bool _shouldStopCheck = true, _isExecutiveUser;
    float _intervalTime = -1;
    string _legionID = "0";
    string? _legionGroupID;

    /// <summary>After every reading, with all messages by their numbers. A listener stays until it is removed.</summary>
    public static event Action<SortedDictionary<ulong, Chat>> OnReceivedNewMessages
    {
        add => World.The<Listeners>().Received += value;
        remove => World.The<Listeners>().Received -= value;
    }

    /// <summary>The messages of the last reading; null before the first one.</summary>
    public static SortedDictionary<ulong, Chat>? CachedMessages => Instance is { _hasFirstConnectionFinished: true } manager ? new(manager._chats) : null;

    /// <summary>The first reading has begun.</summary>
    public static bool HasCachedMessages => Instance?._hasFirstConnectionFinished ?? false;

    public static bool IsLegionMember => LegionID is not ("" or "0");

    /// <summary>The player's guild; "0" without one.</summary>
    public static string LegionID
    {
        get => Instance?._legionID ?? "0";
        set => Instance?._legionID = value;
    }

    public static string? LegionGroupID
    {
        get => Instance?._legionGroupID;
        set => Instance?._legionGroupID = value;
    }

    /// <summary>Only executives can write important messages.</summary>
    public static bool IsExecutiveUser
    {
        get => Instance?._isExecutiveUser ?? false;
        set => Instance?._isExecutiveUser = value;
    }

    /// <summary>Nobody looks for new messages: after a failure, until the player wants to try again.</summary>
    public static bool ShouldStopCheck
    {
        get => Instance?._shouldStopCheck ?? true;
        set => Instance?._shouldStopCheck = value;
    }

    /// <summary>Seconds between two looks for new messages; 0 or less never looks.</summary>
    public static float IntervalTime
    {
        get => Instance?._intervalTime ?? -1;
        set => Instance?._intervalTime = value;
    }

    /// <summary>How many messages one reading asks for.</summary>
    public static int ReadMax => SystemData.ChatReadMax;

    /// <summary>Null once the game ends: nothing must begin then.</summary>
    static ChatManager? Instance => World.Current.Find<ChatManager>() ?? (World.The<Application>().IsOver ? null : World.The<ChatManager>());

    /// <summary>The newest message counts as new again.</summary>
    public static void ForceUpdate() => Instance?._lastChatID = 0;

    /// <param name="onDone">Whether it was sent, and else why not.</param>
    /// <returns>False when there is nothing to send, or another message is still on its way: then nobody is told anything.</returns>
    public static bool Write(string? message, SubmitType submitType, InputType inputType, Action<bool, string>? onDone) =>
        Instance is { } manager && manager.Send(message, submitType, inputType, onDone);

    /// <summary>They outlive the manager.</summary>
    sealed class Listeners
    {
        public event Action<SortedDictionary<ulong, Chat>>? Received;

        public void Tell(SortedDictionary<ulong, Chat> chats) => Received?.Invoke(new(chats));
    }
}
