namespace Orvo.Game.Tests;

using Orvo.Chats;

/// <summary>When the chat asks the server, and what it does with the answers.</summary>
public sealed class ChatManagerTests : IDisposable
{
    const string Check = "api/guild/check_chat_update", Read = "unity/chat/reload_do", Write = "api/guild/chat/write_do";

    readonly TestGame _game = new();
    readonly FakeServer _server;
    readonly List<string> _received = [];

    public ChatManagerTests()
    {
        _server = new FakeServer(_game.World);
        SystemData.ChatReadMax = 10;
        ChatManager.OnReceivedNewMessages += chats => _received.Add(string.Join(' ', chats.Values.Select(chat => chat.Message)));
        ChatManager.LegionID = "5";
        ChatManager.LegionGroupID = "6";
        ChatManager.IntervalTime = 2;
        Say("hello");
    }

    [Fact]
    public void ItAsksAtEachIntervalAndReadsWhatIsNew()
    {
        Pass(5);
        Assert.Empty(_server.Requests);

        ChatManager.ShouldStopCheck = false;
        Pass(3.2);
        Assert.Equal([$"{Check} gid=5&ggid=6", $"{Read} disp_num=10"], _server.Requests);
        Assert.Equal(["hello"], _received);
        Assert.Equal(1UL, SystemData.LastLegionChatID);

        Pass(2);
        Assert.Equal(3, _server.Requests.Count); // nothing new, nothing read
        Say("hello", "there");
        Pass(2);
        Assert.Equal(["hello", "hello there"], _received);

        ChatManager.ForceUpdate();
        Pass(2);
        Assert.Equal(3, _received.Count);
    }

    [Fact]
    public void TheLastOfEqualNumbersCountsAndTheOldestComesFirst()
    {
        string list = string.Join(',', new[] { (9, "a"), (2, "b"), (9, "c") }.Select(item =>
            $$"""{"guild_chat_id":{{item.Item1}},"self_flag":0,"chat_type":0,"state":0,"message":"{{item.Item2}}","entry_date":1,"name":null}"""));
        _server.Answer(Read, $$"""{"is_guild_user":true,"chat_list":[{{list}}],"load_more":0,"link":0}""");
        ChatManager.ShouldStopCheck = false;
        Pass(3.2);
        Assert.Equal(["b c"], _received);
    }

    [Theory]
    [InlineData(Check, null, "5")]
    [InlineData(Check, "{", "5")]
    [InlineData(Check, """{"nid":1}""", "5")]
    [InlineData(Check, """{"nid":1,"reloadflg":true}""", "5")]
    [InlineData(Read, null, "5")]
    [InlineData(Read, """{"is_guild_user":true,"chat_list":[]}""", "5")]
    [InlineData(Read, """{"is_guild_user":true,"chat_list":0,"load_more":0,"link":0}""", "5", "")]
    [InlineData(Read, """{"is_guild_user":false,"chat_list":[],"load_more":0,"link":0}""", "0", "")]
    public void ItStopsAfterBadAnswersUntilItIsToldToGoOn(string path, string? answer, string guild, params string[] received)
    {
        _server.Answer(path, answer);
        ChatManager.ShouldStopCheck = false;
        Pass(4);
        Assert.Equal((true, guild), (ChatManager.ShouldStopCheck, ChatManager.LegionID));
        Assert.Equal(received, _received);

        int asked = _server.Requests.Count;
        Pass(10);
        Assert.Equal(asked, _server.Requests.Count);

        Say("again", "and again");
        ChatManager.LegionID = "5";
        ChatManager.ShouldStopCheck = false;
        Pass(4);
        Assert.Equal("again and again", _received[^1]);
    }

    [Fact]
    public void WhatCouldNotBeReadIsReadLater()
    {
        _server.Answer(Read, text: null);
        ChatManager.ShouldStopCheck = false;
        Pass(4);
        Assert.Empty(_received);
        Say("hello");
        ChatManager.ShouldStopCheck = false;
        Pass(4);
        Assert.Equal(["hello"], _received);
    }

    [Theory]
    [InlineData("""{"success":true,"err_info":{"err_message":""},"is_member":true}""", "True ")]
    [InlineData("""{"success":false,"err_info":{"err_message":"Too long"},"is_member":true}""", "False Too long")]
    [InlineData("""{"success":"maybe","err_info":[],"is_member":null}""", "False ")]
    [InlineData("""{"success":true}""", "False Connection failed. Please try again.")]
    [InlineData(null, "False Connection failed. Please try again.")]
    public void WritersLearnWhatBecameOfTheirMessage(string? answer, string expected)
    {
        _server.Answer(Write, answer);
        string? told = null;
        Assert.True(ChatManager.Write("灯 & =", SubmitType.Important, InputType.FixedPhrase, (succeeded, error) => told = $"{succeeded} {error}"));
        Assert.False(ChatManager.Write("too soon", SubmitType.Normal, InputType.Normal, null));
        Pass(0.5);
        Assert.Equal(expected, told);
        Assert.Equal($"{Write} chat_type=0&state=2&message=%E7%81%AF%20%26%20%3D", _server.Requests[0]);
        Assert.Equal(answer?.Contains("is_member") ?? false, _received.Count == 1); // he sees his own message at once
    }

    [Fact]
    public void OnlyExecutivesWriteImportantMessages()
    {
        ChatManager.IsExecutiveUser = true;
        ChatManager.Write("x", SubmitType.Important, InputType.Normal, null);
        Pass(0.1);
        Assert.Equal($"{Write} chat_type=1&state=0&message=x", _server.Requests[0]);
    }

    [Fact]
    public void AListenerThatFailsDoesNotEndTheChat()
    {
        ChatManager.OnReceivedNewMessages += static _ => throw new InvalidOperationException("on purpose");
        ChatManager.ShouldStopCheck = false;
        Pass(3.2);
        Say("hello", "there");
        Pass(2);
        Assert.Equal(["hello", "hello there"], _received);
    }

    [Fact]
    public void NothingBeginsWhenTheGameIsOver()
    {
        using var world = new World();
        World.The<Application>().Quit();
        Assert.Equal((true, -1f, "0", false),
            (ChatManager.ShouldStopCheck, ChatManager.IntervalTime, ChatManager.LegionID, ChatManager.Write("x", default, default, null)));
        Assert.Empty(world.Roots);
    }

    public void Dispose() => _game.Dispose();

    void Pass(double seconds) => _game.World.RunSeconds(seconds);

    /// <summary>The server has these messages, numbered from 1.</summary>
    void Say(params string[] messages)
    {
        _server.Answer(Check, $$"""{"reloadflg":false,"nid":{{messages.Length}}}""");
        string list = string.Join(',', messages.Select((text, index) =>
            $$"""{"guild_chat_id":{{index + 1}},"self_flag":0,"chat_type":0,"state":0,"message":"{{text}}","entry_date":"","name":""}"""));
        _server.Answer(Read, $$"""{"is_guild_user":true,"chat_list":[{{list}}],"load_more":false,"link":""}""");
    }
}
