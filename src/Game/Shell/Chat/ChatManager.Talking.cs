/*
 * Polls the server for the newest message ID, reads the messages again when it has changed, and
 * sends the player's own. OnUpdate starts Check at each interval; Check and Send call read, and
 * TakeMessages refills chats and tells the listeners. shouldStopCheck halts the polling after a
 * bad answer until it is cleared, and _isBehind remembers that another reading is due. Checking,
 * reading and sending have a worker each, and a busy one is not started twice.
 */
namespace Orvo.Chats;

using System.Globalization;
using Orvo.Localizations;

/// <summary>Talks to the server: looks for news now and then, reads when there are some, and sends. One of each at a time.</summary>
public partial class ChatManager
{
    const string apiCheck = "api/guild/check_chat_update";
    const string apiRead = "unity/chat/reload_do";
    const string apiWrite = "api/guild/chat/write_do";

    /// <summary>The messages of the last reading.</summary>
    readonly SortedDictionary<ulong, Chat> chats = new(new UInt64Comparer());

    /// <summary>The seconds since the last look.</summary>
    float currentTime = -1;

    /// <summary>The newest message that the server has told of.</summary>
    ulong lastChatID;

    bool hasFirstConnectionFinished;
    Routine? checkWorker, readWorker, writeWorker;

    /// <summary>Whether the server may have a message that no reading has brought yet.</summary>
    bool _isBehind;

    string _userAgent = "";

    protected override void OnCreated() => _userAgent = NetworkManager.UserAgent;

    protected override void OnUpdate()
    {
        if (shouldStopCheck || !IsLegionMember || intervalTime <= 0)
            return;
        // currentTime begins at -1, so the first look comes a second later than the others: with
        // an interval of 10, after about 11 counted seconds.
        if (currentTime >= intervalTime)
        {
            check();
            currentTime = 0;
        }

        currentTime += Clock.RealDelta;
    }

    static bool IsBusy(Routine? worker) => worker is { IsCompleted: false };

    void check()
    {
        if (!IsBusy(checkWorker))
            checkWorker = StartRoutine(Check());
    }

    IEnumerator<Wait> Check()
    {
        var request = new ChatRequest(apiCheck, _userAgent, new() { ["gid"] = legionID, ["ggid"] = legionGroupID ?? "" });
        yield return Wait.Until(request);
        var reply = request.Take();
        if (!ChatReply.isValidCheckValue(reply) || ChatReply.ReadCheck(reply, lastChatID) is not { } newest)
        {
            shouldStopCheck = true;
        }
        else if (newest != lastChatID || !hasFirstConnectionFinished || _isBehind)
        {
            // Stored before the reading has succeeded. If that fails, the ID no longer differs,
            // and _isBehind is what makes a later Check read again.
            SystemData.LastLegionChatID = lastChatID = newest;
            hasFirstConnectionFinished = true;
            read();
        }
    }

    /// <summary>Begins a reading, or asks for one more. An answer on its way may have been written before the newest message.</summary>
    void read()
    {
        if (IsBusy(readWorker))
            _isBehind = true;
        else
            readWorker = StartRoutine(Read());
    }

    IEnumerator<Wait> Read()
    {
        do
        {
            // Cleared before the request goes out, so that a call of read during the wait sets it
            // again. However many calls come, they cause one more round.
            _isBehind = false;
            var request = new ChatRequest(apiRead, _userAgent, new() { ["disp_num"] = ReadMax.ToString(CultureInfo.InvariantCulture) });
            yield return Wait.Until(request);
            TakeMessages(request.Take());
        }
        while (_isBehind && !shouldStopCheck);
    }

    void TakeMessages(Json reply)
    {
        if (!ChatReply.isValidReadValue(reply))
        {
            // The old messages stay and the listeners hear nothing. Setting shouldStopCheck also
            // ends the loop in Read, with _isBehind left set.
            shouldStopCheck = _isBehind = true;
            return;
        }

        chats.Clear();
        bool isLegionMember = reply["is_guild_user"].AsFlag() ?? IsLegionMember;
        var chatList = reply["chat_list"];
        if (!isLegionMember)
            legionID = "0";
        if (isLegionMember && chatList.IsList)
        {
            foreach (var (id, chat) in ChatReply.ReadMessages(chatList))
                chats[id] = chat;
        }
        else
        {
            // Unlike after an invalid reply, the listeners are still told, now with an empty list.
            shouldStopCheck = _isBehind = true;
        }

        onReceivedNewMessages();
    }

    void onReceivedNewMessages() => World.The<Listeners>().Tell(CopyOfChats());

    /// <summary>
    /// Listeners get a dictionary of their own, since the next reading clears chats. The Chat
    /// objects in it are shared.
    /// </summary>
    SortedDictionary<ulong, Chat> CopyOfChats() => new(chats, chats.Comparer);

    /// <summary>
    /// True means only that sending has begun; the outcome comes through onDone. A null message or
    /// a running send gives false, and onDone isn't called.
    /// </summary>
    bool write(string? message, SubmitType submitType, InputType inputType, Action<bool, string>? onDone)
    {
        if (IsBusy(writeWorker) || message == null)
            return false;
        writeWorker = StartRoutine(Send(message, isExecutiveUser ? submitType : SubmitType.Normal, inputType, onDone));
        return true;
    }

    IEnumerator<Wait> Send(string message, SubmitType submitType, InputType inputType, Action<bool, string>? onDone)
    {
        var request = new ChatRequest(apiWrite, _userAgent, new()
        {
            ["chat_type"] = ((int)submitType).ToString(CultureInfo.InvariantCulture),
            ["state"] = ((int)inputType).ToString(CultureInfo.InvariantCulture),
            ["message"] = message,
        });
        yield return Wait.Until(request);
        var reply = request.Take();
        if (!ChatReply.isValidWriteValue(reply))
        {
            onDone?.Invoke(false, request.Complaint ?? LocalizationManager.Instance.GetValue("UNITY_CLIENT_ERROR_NETWORK_SIMPLE"));
            yield break;
        }

        onDone?.Invoke(reply["success"].AsFlag() ?? false, ChatReply.TextOf(reply["err_info"]["err_message"]));
        // Runs even when success is false; only an invalid reply ends before it.
        read();
    }
}
