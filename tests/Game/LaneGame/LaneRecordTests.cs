/*
 * Checks what a lane game records about itself: the snapshot from which an interrupted game goes
 * on, the report of its result and its log of events. Snapshot and report pass through SystemData,
 * which outlives the LaneTable that wrote them, so a second game can read what the first one left.
 * The snapshot tests run Interrupted, may spoil one stored field with Change, and read the rest
 * through Resumed. The other tests catch what the game hands to its Post and Send hooks.
 */
namespace Orvo.Game.Tests;

using Orvo.Quest;
using Orvo.Utils;

/// <summary>Snapshot, report and log.</summary>
public sealed class LaneRecordTests : IDisposable
{
    /// <summary>
    /// Key equals the Nuuska of Setup, so Change can encipher a field that the game is able to
    /// decipher. Hash equals the one in LaneTable's usual settings.
    /// </summary>
    const string Key = "fedcba9876543210", Hash = "0123456789abcdef";

    /// <summary>
    /// Scenario times count tenths of a second, so card 9 comes after one second and the other
    /// entry would be due after 90. HandsMax 2 puts cards 1 and 2 in the hand and leaves 3 and 4 in
    /// the deck.
    /// </summary>
    const string Setup = """
        'ResumePlay': {'Enable': true, 'ReflectEnable': true, 'SerialValidityEnable': true, 'Ver': 1, 'SCVer': 1, 'Nuuska': 'fedcba9876543210'},
        'Container': {'LimitSilver': 3},
        'EnemyScenario': {'Enable': true, 'ScenarioDataArray': [{'Time': 10, 'Lane': 1, 'Serial': 1, 'Uid': 9}, {'Time': 900, 'Lane': 1}]},
        'Player': {'HandsMax': 2, 'CardsArray': [
          {'Uid': 1, 'CardSerial': '11', 'Def': 500, 'Atk': 40, 'AtkTime': 3, 'Cost': 3},
          {'Uid': 2, 'CardSerial': '12', 'Skill': {'Parameter': 'Atk', 'Effect': 50, 'Targets': [1]}},
          {'Uid': 3, 'CardSerial': '13'}, {'Uid': 4, 'CardSerial': '14'}]},
        'Enemy': {'CardsArray': [{'Uid': 9, 'CardSerial': '19', 'Def': 500}]}
        """;

    readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <param name="isSwitch">The fast button stays down by itself; else no finger holds it any more.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnInterruptedGameGoesOnWhereItWas(bool isSwitch)
    {
        var before = Interrupted();
        Assert.Equal(
            "v h t a f cg cs cb es00 es01 es02 es03 pl pp ph00 ph01 el ep sc00 sc01 ds",
            string.Join(' ', QuestUtil.ConvertJson2Dictionary(SystemData.GetQuestResume())!.Keys));

        var after = Resumed(isSwitch);
        var game = after.Game;
        var card = after.Stage.GetCard(1, 2)!;
        Assert.Equal(before.Board, after.Board);
        // 180 - 5 = 175 seconds are left, and 10 - 3 = 7 of the cost, because the card that was
        // put costs 3.
        Assert.Equal((175, 1500, 7, isSwitch), (game.Stage.Time, game.Player.Life, game.Player.CurrentCost, game.FastForwarding));
        Assert.Equal((2, 2), (game.Container.PoolSilver, game.UIManager.GetContainerNum(QuestContainer.Rarity.Silver)));
        Assert.Equal((123, 500, 44, 2), (card.Life, card.MaxLife, card.Atk, card.AtkWaitCounter));
        // Putting card 1 emptied slot 0, which the next card of the deck filled, while 12 kept
        // slot 1.
        Assert.Equal(["13", "12"], game.Player.HandsList.Select(held => held.CardSerial));
        Assert.Equal(1, game.EnemyScenario.LaneScenarioControllerList[1].Index);
        Assert.Equal("lm le lm le gr gs cp", after.Logged);

        // Card 2 raises the Atk of its target by 50 percent. The result must be 44 * 1.5 = 66,
        // from the saved value; the 40 of the setup would give 60.
        game.Player.Grab(1);
        game.Player.Release(0);
        Assert.Equal(66, card.Atk);
    }

    /// <summary>
    /// One such field makes the game drop the whole snapshot: the full 180 seconds, an empty board
    /// and four cards in the deck. The ds rows hold too few serials, a serial that no card has, and
    /// one that is no number.
    /// </summary>
    [Theory]
    [InlineData("v", "2")]
    [InlineData("h", "another")]
    [InlineData("ds", "11,12,13")]
    [InlineData("ds", "11,12,13,99")]
    [InlineData("ds", "11,12,13,x")]
    [InlineData("t", "soon")]
    [InlineData("pl", null)]
    public void ASnapshotThatDoesNotFitIsNotApplied(string key, string? value)
    {
        Interrupted();
        Change(key, value);
        var after = Resumed();
        Assert.Equal((180, "", 4), (after.Stage.Time, after.Board, after.Game.Player.Deck.Count));
    }

    /// <summary>
    /// Here the rest of the snapshot still counts. Card 1 is found in the deck beside card 4, while
    /// 2 and 3 are in the hand and enemy 9 keeps its cell.
    /// </summary>
    [Theory]
    [InlineData("1,7,2,11,1,5,5,5,1,0,0,0")]
    [InlineData("2,1,2,11,1,5,5,5,1,0,0,0")]
    [InlineData("")]
    public void ACardThatCannotBeRestoredStaysInItsDeck(string value)
    {
        Interrupted();
        Change("sc00", value);
        var after = Resumed();
        Assert.Equal("9@31", after.Board);
        Assert.Equal([1, 4], after.Game.Player.Deck.Select(card => card.Uid).Order());
    }

    /// <summary>
    /// With 123.40 seconds left, 56.6 have elapsed. The next multiple of five, 60, is just 3.4
    /// seconds away, so the first save comes at 65.
    /// </summary>
    [Fact]
    public void AResumedGameSavesAtTheFirstFifthSecondThatIsFiveAway()
    {
        Interrupted();
        Change("t", "123.40");
        var table = Resumed();
        string stored = SystemData.GetQuestResume();
        while (SystemData.GetQuestResume() == stored)
        {
            table.Pass(0.1f);
            table.Game.ResumePlay.SaveWhenDue();
        }

        Assert.Equal(65, (int)table.Stage.StageElapsedTime);
    }

    [Fact]
    public void TheReportIsStoredAndSentAgainOnlyForItsOwnGame()
    {
        var game = Interrupted().Game;
        game.Stage.PutCount["vehicle"] = 2;
        game.Stage.PutCount["4"] = game.Stage.PutCount["0"] = 1;
        game.Player.Life = -12.5f;
        game.Retreat();
        game.SendResult.SetResultParamater();

        // The new game has the same hash, so it may send the stored report. Its own parameters are
        // no more than h and bs, so the other posted fields must come from the store.
        var again = new LaneTable().Game.SendResult;
        OrderedDictionary<string, string> posted = [];
        again.Post = report => posted = report;
        Assert.Equal(["h", "bs"], again.GetResultParamater().Keys);
        Assert.True(again.ResendResultParamater());
        // Leaving out names that end in 1, 2 or 3 keeps card 0 as a sample. Values longer than the
        // 16 characters of Hash are deciphered first; h has exactly 16 and is compared as it
        // stands.
        Assert.Equal(
            $"h={Hash} bs=3 cg=0 cs=2 cb=0 vr=5.00 fp=0.00 pm=2000.00 dc=0 cid0=11 cac0=0 cax0=0 pc=A1C1V2",
            string.Join(' ', posted.Where(field => field.Key[^1] is not ('1' or '2' or '3'))
                .Select(field => $"{field.Key}={(field.Value.Length > Hash.Length ? new Goosefish().D(field.Value, Hash) : field.Value)}")));
        Assert.False(new LaneTable("{'Security': {'Hash': 'another'}}").Game.SendResult.ResendResultParamater());

        SystemData.SetQuestResult("""{"h":""}""");
        Assert.False(new LaneTable("{'Security': {}}").Game.SendResult.ResendResultParamater());
    }

    [Fact]
    public void TheLogIsSentWhenDueOrFull()
    {
        var table = new LaneTable("{'PlayLog': {'Level': 2, 'Length': 200}}");
        table.Pass(4.9f);
        Assert.Empty(table.Sent);
        table.Pass(0.2f);
        Assert.Equal(["""{"t":"0.0","i":"lm","l":"2000.0"}{"t":"0.0","i":"le","l":"2000.0"}{"t":"0.0","i":"gs"}"""], table.Sent);

        table.Own(0, 0);
        // No time passes in this loop, so the second batch is sent because the pool is full and
        // not because it is due.
        for (int i = 0; i < 4; i++)
            table.Game.Player.Life--;
        Assert.Equal(2, table.Sent.Count);
        Assert.Equal("lm le gs lm lm lm lm", table.Logged);

        // This fifth loss waits in the pool while "now" goes out past it, "never" is dropped
        // because the level is 2, and ClearPoolingLog discards the loss. So four lm stand before
        // now, not five.
        table.Game.Player.Life--;
        table.Game.PlayLog.Immidiate(QuestPlayLog.LogLevel.Level2, "now");
        table.Game.PlayLog.Immidiate(QuestPlayLog.LogLevel.Level3, "never");
        table.Game.PlayLog.ClearPoolingLog();
        Assert.EndsWith("gs lm lm lm lm now", table.Logged);
    }

    /// <summary>
    /// Plays exactly five seconds, 32 + 128 steps of 1/32, because SaveWhenDue stores at multiples
    /// of five. The values are changed after the last step, so that play can't alter them before
    /// they are saved.
    /// </summary>
    static LaneTable Interrupted()
    {
        var table = new LaneTable($"{{{Setup}}}");
        var game = table.Game;
        table.Pass(1);
        game.Player.Grab(0);
        game.Player.Release(2);
        table.Pass(4);
        var card = table.Stage.GetCard(1, 2)!;
        card.Def = 123;
        card.Atk = 44;
        card.AtkWaitCounter = 2;
        game.Player.Life = 1500;
        game.FastForwarding = true;
        game.Container.Add(QuestContainer.Rarity.Silver, 2);
        game.ResumePlay.SaveWhenDue();
        return table;
    }

    /// <summary>
    /// The snapshot has to be loaded and reflected before Start, hence starts: false. The kind of
    /// fast button is set first, because it decides whether fast forwarding is restored.
    /// </summary>
    static LaneTable Resumed(bool isSwitch = false)
    {
        var table = new LaneTable($"{{{Setup}}}", starts: false);
        table.Game.UseToggleWhenFastForwarding = isSwitch;
        table.Game.ResumePlay.LoadResumeData();
        table.Game.ResumePlay.ReflectResumeData();
        table.Game.Start();
        return table;
    }

    /// <param name="value">Null for one that can't be deciphered.</param>
    static void Change(string key, string? value)
    {
        // The fields v and h are stored in plain text and the others enciphered, so a new value
        // has to follow the kind of its field.
        var stored = QuestUtil.ConvertJson2Dictionary(SystemData.GetQuestResume())!;
        stored[key] = value == null ? "?" : key is "v" or "h" || value == "" ? value : new Goosefish().E(value, Key);
        SystemData.SetQuestResume(QuestUtil.ConvertDictionary2Json(stored));
    }
}
