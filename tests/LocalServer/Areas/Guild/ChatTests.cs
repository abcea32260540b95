namespace Orvo.Server.Tests;

public sealed class ChatTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task OnlyANewcomersFirstWordsAreGreeted()
    {
        var player = await TestPlayer.SignUp(_server);
        Assert.Contains("I have counted you", await AnswerTo("Hello"));
        Assert.DoesNotContain("I have counted you", await AnswerTo("Hello again"));

        async Task<string?> AnswerTo(string words)
        {
            await player.Post("api/guild/chat/write_do", ("message", words), ("chat_type", "0"), ("state", "0"));
            _server.Clock.Pass(TimeSpan.FromSeconds(30));
            await player.Post("api/guild/check_chat_update");
            return (string?)(await player.Post("unity/chat/reload_do", ("disp_num", "1")))["chat_list"]![0]!["message"];
        }
    }

    [Fact]
    public async Task AMessageIsTheNewestForAllAndMarkedForWhoWroteIt()
    {
        var ann = await TestPlayer.SignUp(_server);
        var ben = await TestPlayer.SignUp(_server);
        foreach (int type in (int[])[0, 1]) // 1 is important
        {
            await ann.Post("api/guild/chat/write_do", ("message", $"Lamps {type}"), ("chat_type", $"{type}"), ("state", "0"));
            Assert.Equal(($"Lamps {type}", type, true), await Newest(ann));
            Assert.Equal(($"Lamps {type}", type, false), await Newest(ben));
        }

        static async Task<(string?, int, bool)> Newest(TestPlayer reader) =>
            (await reader.Post("unity/chat/reload_do", ("disp_num", "3")))["chat_list"]!.AsArray() is { Count: 3 } list
                ? ((string?)list[2]!["message"], (int)list[2]!["chat_type"]!, (bool)list[2]!["self_flag"]!)
                : default;
    }

    [Fact]
    public async Task WhatIsImportantCanBeFoundHoweverLongTheOthersGoOnTalking()
    {
        var player = await TestPlayer.SignUp(_server);
        for (int i = 0; i < 100; i++)
        {
            _server.Clock.Pass(TimeSpan.FromMinutes(5));
            await player.Post("api/guild/check_chat_update");
        }

        var chat = (await player.Post("unity/chat/reload_do", ("disp_num", "40")))["chat_list"]!.AsArray();
        Assert.Equal(40, chat.Count);
        Assert.Contains(chat, static message => (int)message!["chat_type"]! == 1);
    }
}
