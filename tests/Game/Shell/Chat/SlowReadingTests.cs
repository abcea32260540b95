namespace Orvo.Game.Tests;

using Orvo.Chats;
using Orvo.Server;

public sealed class SlowReadingTests : IDisposable
{
    readonly SignedInGame _game = new();

    /// <summary>The slow answer is from before the message, whose number the game learns meanwhile. Its letters arrive as they are.</summary>
    [Fact]
    public void WhatIsSaidDuringAReadingIsReadAfterIt()
    {
        byte[] stale = """{"is_guild_user":true,"chat_list":[],"load_more":false,"link":""}"""u8.ToArray();
        _game.Server.Force("unity/chat/reload_do", new ForcedReply { Body = stale, Delay = TimeSpan.FromSeconds(3) });
        ChatManager.LegionID = "1";
        ChatManager.IntervalTime = 1;
        ChatManager.ShouldStopCheck = false;
        _game.RunUntil(static () => ChatManager.HasCachedMessages);
        ChatManager.Write("Grüße, 灯", SubmitType.Normal, InputType.Normal, null);
        _game.World.Run(4 * 60);
        Assert.Contains(ChatManager.CachedMessages!.Values, static chat => chat.Message == "Grüße, 灯");
    }

    public void Dispose() => _game.Dispose();
}
