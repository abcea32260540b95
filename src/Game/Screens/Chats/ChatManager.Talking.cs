/*
 * Polls for new messages, reads them and sends the player's own. OnUpdate starts Check at each
 * interval; Check asks only for the newest message's number and calls Read when that is news.
 * ReadAll then fetches the list, and Take replaces _chats and tells the listeners. Send goes its
 * own way and ends in Read too. Separate flags keep checking, reading and writing from overlapping
 * with themselves, and _shouldStopCheck halts the polling after a failure.
 */
namespace Orvo.Chats;

using System.Globalization;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Localizations;

/// <summary>How it talks to the server: looks for news now and then, reads when there are some, and sends.</summary>
public partial class ChatManager
{
    string _userAgent = "";
    /// <summary>
    /// Starting below zero delays the first check: with an interval of 5 it comes after about 6
    /// seconds, later ones about every 5.
    /// </summary>
    float _currentTime = -1;
    ulong _lastChatID;
    bool _hasFirstConnectionFinished, _isChecking, _isReading, _mustReadAgain, _isWriting;
    SortedDictionary<ulong, Chat> _chats = [];

    protected override void OnCreated() => _userAgent = NetworkManager.UserAgent;

    protected override void OnUpdate()
    {
        if (_shouldStopCheck || !IsLegionMember || _intervalTime <= 0)
            return;
        if (_currentTime >= _intervalTime)
        {
            // A turn that finds the last check still waiting is dropped, not queued.
            if (!_isChecking)
                StartRoutine(Check());
            _currentTime = 0;
        }

        _currentTime += Clock.RealDelta;
    }

    IEnumerator<Wait> Check()
    {
        _isChecking = true;
        var request = new ChatRequest("api/guild/check_chat_update", _userAgent, new OrderedDictionary<string, string>
        {
            ["gid"] = _legionID,
            ["ggid"] = _legionGroupID ?? "",
        });
        yield return Wait.Until(request);
        _isChecking = false;

        var reply = request.Take();
        if (!ChatReply.Has(reply, "reloadflg", "nid") || ChatReply.ReadCheck(reply, _lastChatID) is not { } newest)
        {
            _shouldStopCheck = true;
            yield break;
        }

        // The same number still leads to a reading the first time, so that an empty chat is
        // reported too, and after a failed reading, which leaves _mustReadAgain set.
        if (newest == _lastChatID && _hasFirstConnectionFinished && !_mustReadAgain)
            yield break;
        SystemData.LastLegionChatID = _lastChatID = newest;
        _hasFirstConnectionFinished = true;
        Read();
    }

    /// <summary>An answer on its way may have been written before the newest message: then one more reading follows.</summary>
    void Read()
    {
        if (_isReading)
            _mustReadAgain = true;
        else
            StartRoutine(ReadAll());
    }

    IEnumerator<Wait> ReadAll()
    {
        _isReading = true;
        // Without the finally, an exception from a listener would leave _isReading set, and later
        // calls of Read would start nothing.
        try
        {
            do
            {
                // Cleared before the request, so that a Read during the wait can set it again and
                // cause another pass.
                _mustReadAgain = false;
                var request = new ChatRequest("unity/chat/reload_do", _userAgent, new Dictionary<string, string>
                {
                    ["disp_num"] = ReadMax.ToString(CultureInfo.InvariantCulture),
                });
                yield return Wait.Until(request);
                Take(request.Take());
            }
            while (_mustReadAgain && !_shouldStopCheck);
        }
        finally
        {
            _isReading = false;
        }
    }

    void Take(Json reply)
    {
        if (!ChatReply.Has(reply, "is_guild_user", "chat_list", "load_more", "link"))
        {
            // Together the two flags end the loop in ReadAll, yet make the next successful check
            // read again.
            _shouldStopCheck = _mustReadAgain = true; // the newest message is known by its number only
            return;
        }

        // An unreadable flag leaves the membership as it was.
        bool isMember = ChatReply.ToFlag(reply["is_guild_user"]) ?? IsLegionMember;
        bool hasList = reply["chat_list"].Value is List<object?>;
        if (!isMember)
            _legionID = "0";
        if (!isMember || !hasList)
            _shouldStopCheck = true;
        _chats = isMember ? ChatReply.ReadMessages(reply["chat_list"]) : [];
        // Told after a lost membership too, with an empty set.
        World.The<Listeners>().Tell(_chats);
    }

    bool Send(string? message, SubmitType submitType, InputType inputType, Action<bool, string>? onDone)
    {
        if (_isWriting || message == null)
            return false;
        StartRoutine(SendNow(message, submitType, inputType, onDone));
        return true;
    }

    IEnumerator<Wait> SendNow(string message, SubmitType submitType, InputType inputType, Action<bool, string>? onDone)
    {
        _isWriting = true;
        try
        {
            // Anyone but an executive sends a normal message, whatever was asked for.
            var request = new ChatRequest("api/guild/chat/write_do", _userAgent, new OrderedDictionary<string, string>
            {
                ["chat_type"] = ((int)(_isExecutiveUser ? submitType : SubmitType.Normal)).ToString(CultureInfo.InvariantCulture),
                ["state"] = ((int)inputType).ToString(CultureInfo.InvariantCulture),
                ["message"] = message,
            });
            yield return Wait.Until(request);

            var reply = request.Take();
            if (!ChatReply.Has(reply, "success", "err_info", "is_member"))
            {
                onDone?.Invoke(false, LocalizationManager.Instance.GetValue("UNITY_CLIENT_ERROR_NETWORK_SIMPLE"));
                yield break;
            }

            // _isWriting is still set here, so a Write from within onDone is refused.
            onDone?.Invoke(ChatReply.ToFlag(reply["success"]) ?? false, ChatReply.ToText(reply["err_info"]["err_message"]));
        }
        finally
        {
            _isWriting = false;
        }

        // Reached after a refusal by the server too, but not after an unusable answer.
        Read();
    }
}
