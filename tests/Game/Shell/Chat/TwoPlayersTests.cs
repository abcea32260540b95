/*
 * Runs two players against one built-in server for ten simulated minutes, breaks the server's chat
 * check now and then, and compares what both have seen at the end. The fixture owns the server and
 * the World whose steps are the server's time, while each player has a TestGame with a World of
 * its own. A second therefore has to be run three times: once for the server and once for each
 * player.
 */
namespace Orvo.Game.Tests;

using Orvo.Chats;
using Orvo.Host;
using Orvo.Login;
using Orvo.Network;
using Orvo.Server;

/// <summary>Two players of one guild on a real server, which is away now and then.</summary>
public sealed class TwoPlayersTests : IDisposable
{
    const int Minutes = 10;

    readonly TempFolder _folder = new();
    readonly World _time = new(new TestClock(), seed: 1);
    readonly LocalGameServer _server;

    public TwoPlayersTests() =>
        _server = BuiltInServer.Start(new Options { Data = _folder.Path, Seed = 1, SkipsPrologue = true }, static _ => { }, new StepTime(_time));

    [Fact]
    public void BothSeeTheSameMessagesInTheSameOrder()
    {
        using Player ann = new(_server.Address), ben = new(_server.Address);
        // The server's time goes first, then each player lives through the same second in turn.
        for (int second = 1; second <= Minutes * 60; second++)
        {
            _time.Run(60);
            // The answer breaks at seconds 90, 180 and so on up to 540. Nobody writes in the last
            // 20 seconds, so both can still fetch what is missing.
            bool isAway = second % 90 == 0, isQuiet = second > Minutes * 60 - 20;
            foreach (var (player, pause) in (ReadOnlySpan<(Player, int)>)[(ann, 11), (ben, 17)])
            {
                if (isAway)
                    _server.Force("api/guild/check_chat_update", new ForcedReply { Broken = true });
                player.Pass(1, say: second % pause == 0 && !isQuiet ? $"{second}" : null);
            }
        }

        // Ann writes 52 times up to second 572 and Ben 34 times up to 578, 86 in all.
        Assert.True(ann.Seen.Count > 80, $"{ann.Seen.Count} messages");
        Assert.Equal(ann.Seen, ben.Seen);
        Assert.Equal(ann.Seen.Count, (int)(ann.Seen.Keys.Last() - ann.Seen.Keys.First() + 1)); // none is missing
    }

    public void Dispose()
    {
        // The server runs on this World's time and keeps its data in this folder, so it has to
        // stop first.
        _server.Dispose();
        _time.Dispose();
        _folder.Dispose();
    }

    sealed class Player : IDisposable
    {
        readonly TestGame _game = new();

        public Player(Uri server)
        {
            _game.World.Set(ConstantData.Of(server.AbsoluteUri));
            LoginBase.GetInstance<LoginCreateKey>().Execute(null);
            _game.World.Run(20);
            Assert.NotEmpty(NetworkManager.SessionID);
            SystemData.ChatReadMax = 10;
            ChatManager.LegionID = "1";
            ChatManager.IntervalTime = 5;
            ChatManager.OnReceivedNewMessages += chats =>
            {
                foreach (var (id, chat) in chats)
                    Seen[id] = $"{chat.Name}: {chat.Message}";
            };
        }

        /// <summary>All messages that were ever in view, by their numbers.</summary>
        public SortedDictionary<ulong, string> Seen { get; } = [];

        public void Pass(int seconds, string? say)
        {
            _game.World.Run(1); // from here on, everything static belongs to this player
            ChatManager.ShouldStopCheck = false; // he presses the chat button when the connection is lost
            if (say != null)
                ChatManager.Write(say, SubmitType.Normal, InputType.Normal, null);
            // One step was already run above, so a second comes to 60 steps.
            _game.World.Run(seconds * 60 - 1);
        }

        public void Dispose() => _game.Dispose();
    }
}
