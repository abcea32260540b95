/*
 * Checks the calls that save, name and load the formation, and whom the player then sends against
 * bosses. Forms go through Send, which takes them as raw text, and results are read from the
 * reply, the page's variables or the stored account. The cards are named by the numbers that a new
 * account holds, so the tests rest on what sign-up gives.
 */
namespace Orvo.Server.Tests;

public sealed class FormationCallsTests : IDisposable
{
    const string Save = FormationCalls.SavePath, Name = FormationCalls.NamePath, Load = FormationCalls.LoadPath;

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Each case breaks one rule: for example 41 units in one cell, where 40 are accepted below, a
    /// blank name, or one of 17 characters. The account file is compared as text, so even a partial
    /// change would show.
    /// </summary>
    [Theory]
    [InlineData(Save, "save_deck_template=4")]
    [InlineData(Save, "deck1_card=70041")]
    [InlineData(Save, "deck1_card=70054")]
    [InlineData(Save, "deck1_stack=70076&deck1_stack_num=41")]
    [InlineData(Save, "deck1_stack=70076&deck1_stack_num=40&deck2_card=70065")]
    [InlineData(Name, "deck_no=0&name=a")]
    [InlineData(Name, "deck_no=1&name=  ")]
    [InlineData(Name, "deck_no=1&name=seventeen letters")]
    [InlineData(Load, "load_deck_template=temp4")]
    public async Task WhatBreaksARuleIsRefusedAndChangesNothing(string path, string form)
    {
        var player = await TestPlayer.SignUp(_server);
        string before = File.ReadAllText(player.AccountFile);
        Assert.Equal("""{"code":503}""", await player.Send(path, form));
        Assert.Equal(before, File.ReadAllText(player.AccountFile));
    }

    [Theory]
    [InlineData(180, true)]
    [InlineData(181, false)]
    public async Task AFieldHoldsOnlySoManyUnits(int units, bool isAccepted)
    {
        var player = await TestPlayer.SignUp(_server);
        // Owning 200 units leaves the field's limit as the one rule that 181 can break.
        player.Edit(account => account.Card(70076).Units = 200);
        // Cells 2 to 18 hold 10 each, 170 together, and cell 1 takes the rest: 10 for a total of
        // 180, 11 for 181. Send drops the empty piece before the first ampersand.
        string form = string.Concat(Enumerable.Range(1, 18).Select(cell => $"&deck{cell}_stack=70076&deck{cell}_stack_num={(cell == 1 ? units - 170 : 10)}"));
        Assert.Equal(isAccepted, await player.Send(Save, form) == "result=1");
    }

    [Fact]
    public async Task ATemplateOutlivesTheFormationAndARestart()
    {
        const string Field = "deck1_stack=70076&deck1_stack_num=40&deck2_vehicle=70066";
        var player = await TestPlayer.SignUp(_server);
        await player.Send(Name, "deck_no=2&name= Süd ");
        await player.Send(Save, "save_deck_template=2&" + Field);
        // Empties the formation itself, so that what is loaded below can come from the template
        // alone.
        await player.Send(Save, "");
        _server.Restart();

        Assert.Equal("Süd", (string?)(await player.Variables(FormationPage.Path))["template_name2"]);
        Assert.Equal(Field + "&reload_flag=1", await player.Send(Load, "load_deck_template=temp2"));
        // A template that was never saved hands back the current formation, which is empty here
        // and filled in the next step.
        Assert.Equal("reload_flag=1", await player.Send(Load, "load_deck_template=temp1"));

        await player.Send(Save, Field);
        Assert.Equal(Field + "&reload_flag=1", await player.Send(Load, "load_deck_template=temp1")); // it was never saved
        Assert.Equal(Field + "&reload_flag=1", await player.Send(FormationCalls.LoadDeckPath, "load_deck_template=temp6")); // an empty deck
    }

    [Fact]
    public async Task TheDeckCanBeCopied()
    {
        const string Field = "deck1_card=70065&deck2_vehicle=70066";
        var player = await TestPlayer.SignUp(_server);
        await player.Send(DeckCalls.SavePath, "deck_no=100&" + Field);
        Assert.Equal(Field + "&reload_flag=1", await player.Send(Load, "load_deck_template=copy"));
    }

    [Fact]
    public async Task BossesMeetWhoMayStillStandInTheFormationOrElseTheAttackDeck()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Send(Save, "deck1_card=70065&deck2_card=70064");
        // Card 70064 now supports the attack deck, so it drops out of the formation and card 70065
        // fights alone, listed by its card_id 1001.
        await player.Send(DeckCalls.SaveSupportPath, "deck_no=100&support1=70064");
        Assert.Equal(["1001"], await player.Fight("boss"));
        Assert.False((await player.Variables(FormationPage.Path)).ContainsKey("deck2_card"));

        await player.Send(Save, "");
        // With an empty formation the attack deck stands in, the same that meets a rival.
        Assert.Equal(await player.Fight("rival"), await player.Fight("boss"));

        await player.Send(DeckCalls.SavePath, "deck_no=100&deck1_vehicle=70066");
        // The deck's one unit can't fight any more, which leaves the leader.
        player.Edit(account => account.Card(70066).IsDestroyed = true);
        Assert.Equal([$"{player.Stored.Leader.Card}"], await player.Fight("boss"));
    }

    [Theory]
    [InlineData("100000000")]
    [InlineData("100000001")]
    public void TheFirstBossIsASureWinForANewPlayer(string id)
    {
        using var world = new GameWorld(new ServerOptions { DataFolder = _server.DataFolder, AssetsFolder = TestServer.Assets });
        var account = NewPlayer.Create(id, default, world.Read("collection"));
        var teams = new Teams(world);
        // Fixed seeds make the 200 fights repeatable. The player's team is passed first, so Winner
        // 0 is the player.
        int wins = Enumerable.Range(0, 200).Count(seed =>
            new BattleSimulator(teams.Exploring(account), teams.OfBoss(world.Read("bosses").Rows[0], 0), new Random(seed)).Run().Winner == 0);
        Assert.Equal(200, wins);
    }
}
