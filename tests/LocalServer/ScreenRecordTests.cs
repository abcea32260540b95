/*
 * Leads a prepared account through a fixed list of calls and compares what the screens are told
 * with a stored text. One `Write` makes a call and the other walks its JSON; `WriteValue` splits
 * what is too long, and `WriteLine` adds the line to `_text` unless `_lines` already has it. Since
 * a line appears only where it first occurs, the order of the calls shapes the record. The order
 * also matters for the game, as forms open the modes that later calls show.
 */
namespace Orvo.Server.Tests;

using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;

/// <summary>
/// What the server tells the game's own screens after an evening of play, as <c>ScreenRecord.txt</c> has it: with what its pages open
/// them, and what it replies to them. After a wanted change "./test record Pages" writes all anew.
/// </summary>
public sealed partial class ScreenRecordTests : IDisposable
{
    /// <summary>Longer records have a line for each of their values.</summary>
    const int LongestLine = 200;

    static readonly string RecordPath = Path.Combine(TestServer.Assets, "..", "tests", "LocalServer", "ScreenRecord.txt");

    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// The first word tells how to call: GET and POST record the reply, PAGE records the parameters
    /// that the page holds, and FORM only submits. The war's init stands twice because its first
    /// reply differs from the next.
    /// </summary>
    static readonly string[] Calls =
    [
        "GET api/unity?act1=/home/home", "GET api/unity?act1=/item/shop/list", "GET shop/get_iab_item_info",
        "GET api/news/getNewsJson", "GET api/news/getNewsJson?id=20", "GET api/news/getPlayerUpdateJson", "GET api/setting/push_notification/info",
        "POST unity/chat/reload_do", "FORM gacha/draw?draw=choir", "PAGE card/deck/edit", "PAGE card/formation/edit", "PAGE race/top?favourite=2004",
        "PAGE map/enter?map=karrow", "PAGE map/enter?map=market", "PAGE map/enter?map=bounty", "FORM operations/enter", "PAGE operations/map",
        "FORM quest/line/start?number=2", "GET api/quest/line/load_deck",
        "FORM guild/event/warship_combat/begin", "POST api/guild/event/warship_combat/init", "POST api/guild/event/warship_combat/init",
        "GET api/guild/event/warship_combat/warship_combat_battle",
    ];

    /// <summary>Calls that tell something else in the middle of a mode.</summary>
    static readonly string[] LaterCalls = ["PAGE map/show?map=bounty", "PAGE operations/map", "POST api/guild/event/warship_combat/init"];

    readonly TestServer _server = new();
    readonly StringBuilder _text = new();
    /// <summary>
    /// Holds the lines of all calls together, so a later call shows only what is new or has
    /// changed.
    /// </summary>
    readonly HashSet<string> _lines = [];

    public void Dispose() => _server.Dispose();

    [Fact]
    public async Task ScreensAreToldWhatTheirRecordSays()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account =>
        {
            // Comes first, so that the fixed values below replace whatever the evening left in the
            // same properties.
            PageRecordTests.PlayAnEvening(account, _server);
            account.Level = 12;
            account.LeaguePoints = 250;
            account.Energy = new Gauge(40, _server.Clock.GetUtcNow());
            account.Battle = new Gauge(7, _server.Clock.GetUtcNow());
            account.LastDay = _server.Server.World.Deeds.Today - 1;
        });
        foreach (string call in Calls)
            await Write(player, call);
        // Has to follow `Calls`: the bounty map and the operation that it changes exist only once
        // those calls have entered them.
        player.Edit(GoOn);
        foreach (string call in LaterCalls)
            await Write(player, call);
        await PageRecordTests.Compare(RecordPath, _text.ToString());
    }

    static void GoOn(Account account)
    {
        var map = account.QuestMap.Runs["bounty"];
        map.Things[1].IsGone = true;
        map.Things[1].IsBeaten = true;
        map.HasHints = true;
        map.AddBounty(7);
        map.AddBounty(7);
        var operation = account.GalacticOps.Run!;
        operation.Turn = 2;
        operation.Hp = 70;
        operation.HpMax = 120;
        // Each kind has a count of its own, so that two kinds mixed up would change the record.
        operation.Containers = new() { [FindKind.Bronze] = 4, [FindKind.Silver] = 3, [FindKind.Gold] = 2, [FindKind.Signal] = 1 };
        account.War.Turn.Number = 3;
        account.War.Own.Score = 1200;
        account.War.Enemy.Score = 300;
        account.War.Enemy.Hull = 4000;
        account.War.Own.Charges = new() { [ShipSystem.MainCannon] = 120, [ShipSystem.SubCannon] = 50, [ShipSystem.Fighters] = 20 };
    }

    async Task Write(TestPlayer player, string call)
    {
        string path = call[(call.IndexOf(' ') + 1)..];
        // A form serves only to move the game on, so it leaves neither a heading nor lines in the
        // record.
        if (call.StartsWith("FORM"))
        {
            await player.Submit(path);
            return;
        }

        _text.Append($"# {path}\n");
        Write("", call.StartsWith("GET") ? await player.Get(path)
            : call.StartsWith("POST") ? await player.Post(path)
            : TestPlayer.ParametersOf(await player.Text(path)));
        _text.Append('\n');
    }

    /// <summary>Writes what has not stood there before. Numbered keys such as <c>card3_cost</c> share the line of their thing.</summary>
    void Write(string path, JsonNode node)
    {
        // Groups keys by their numbered beginning: `card3_cost` 5 and `card3_atk` 9 become
        // "card3_: cost 5, atk 9". A key without a number matches nothing, which gives the empty
        // string, and is written by itself.
        foreach (var thing in node.AsObject().GroupBy(static value => Numbered().Match(value.Key).Value))
        {
            if (thing.Key != "")
                WriteLine($"{path}{thing.Key}: {string.Join(", ", thing.Select(value => $"{value.Key[thing.Key.Length..]} {TextOf(value.Value)}"))}");
            else
                foreach (var (key, value) in thing)
                    WriteValue(path + key, value);
        }
    }

    void WriteValue(string path, JsonNode? value)
    {
        // The length of the JSON decides. A long object is opened key by key, with its path in
        // front, and may be split again further down; a long list gets one line for each element,
        // such as "path.0", however long that is. Long text stays on one line.
        string text = TextOf(value);
        if (value is JsonObject && text.Length > LongestLine)
            Write(path + ".", value);
        else if (value is JsonArray list && text.Length > LongestLine)
            foreach (var (place, part) in list.Index())
                WriteLine($"{path}.{place}: {TextOf(part)}");
        else
            WriteLine($"{path}: {text}");
    }

    void WriteLine(string line)
    {
        // Masked before the look into `_lines`, so that lines which differ only in a port or
        // session count as the same. A key of 16 hex digits is masked only where it fills a whole
        // quoted string.
        line = Changing().Replace(line, "…");
        if (_lines.Add(line))
            _text.Append($"{line}\n");
    }

    static string TextOf(JsonNode? value) => value?.ToJsonString(Readable) ?? "null";

    /// <summary>
    /// Stops after the first number, since the part before it allows no digits: `card3_cost` gives
    /// `card3_`.
    /// </summary>
    [GeneratedRegex(@"^[a-z_]*\d+_")]
    private static partial Regex Numbered();

    /// <summary>What is another one each time: port, session, and the keys of a game.</summary>
    [GeneratedRegex("""http://127\.0\.0\.1:\d+/|PHPSESSID=\w+|visit=\d+|(?<=")[0-9a-f]{16}(?=")""")]
    private static partial Regex Changing();
}
