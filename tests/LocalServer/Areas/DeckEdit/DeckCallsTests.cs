/*
 * Checks the calls that save and load battle decks and their support decks: which decks are
 * refused, what a saved deck changes elsewhere, and what loading a template returns. Each test
 * signs up a player and sends forms to the server as the client would, sometimes after editing the
 * stored account to reach a rare state. Decks are numbered 100, 200 and so on, and the templates
 * temp1, temp2 and so on stand for them in the same order.
 */
namespace Orvo.Server.Tests;

public sealed class DeckCallsTests : IDisposable
{
    /// <summary>
    /// Accepted is the whole reply to a successful save, but a refusal begins with it too. Success
    /// therefore has to be compared for equality, not by its beginning.
    /// </summary>
    const string Save = DeckCalls.SavePath, SaveSupport = DeckCalls.SaveSupportPath, Accepted = "result=1";

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case sees the accounts of
    /// another.
    /// </summary>
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>
    /// Most rows break one rule on the deck a new player has. Units of one card count together over
    /// all places, so 6 + 5 of card 70075 are too many; for 70076, 27 units pass and fail only by
    /// cost, while 28 are refused outright. A vehicle also takes up places beyond its own, which is
    /// why one at place 1 overlaps a card at place 8.
    /// </summary>
    [Theory]
    [InlineData(Save, "deck_no=700", "no such deck")]
    [InlineData(Save, "deck_no=200&offence=300&deck1_card=70001", "no such deck")]
    [InlineData(Save, "deck_no=100&deck1_card=1", "not yours")]
    [InlineData(Save, "deck_no=100&deck1_card=70066", "another kind")]
    [InlineData(Save, "deck_no=100&deck1_card=70001&deck2_card=70001", "one place only")]
    [InlineData(Save, "deck_no=100&deck19_card=70001", "outside")]
    [InlineData(Save, "deck_no=100&deck6_vehicle=70072", "outside")]
    [InlineData(Save, "deck_no=100&deck1_vehicle=70072&deck8_card=70001", "overlap")]
    [InlineData(Save, "deck_no=100&deck1_stack=70076&deck1_stack_num=0", "number of units")]
    [InlineData(Save, "deck_no=100&deck1_stack=70076&deck1_stack_num=28", "number of units")]
    [InlineData(Save, "deck_no=100&deck1_stack=70075&deck1_stack_num=6&deck2_stack=70075&deck2_stack_num=5", "number of units")]
    [InlineData(Save, "deck_no=100&deck1_stack=70076&deck1_stack_num=27&deck2_stack=70078&deck2_stack_num=27&deck3_card=70065&deck4_vehicle=70074", "cost")]
    [InlineData(Save, "deck_no=100&deck1_card=70041", "Pilots")]
    [InlineData(Save, "deck_no=100&deck1_vehicle=70069", "destroyed")]
    [InlineData(Save, "deck_no=100&deck1_vehicle=70073", "not allowed")]
    [InlineData(Save, "deck_no=100&deck1_card=70054", "and in its support deck")]
    [InlineData(Save, "deck_no=200&deck1_card=70063", "belong in the support deck")]
    [InlineData(Save, "deck_no=100", "at least one card")]
    [InlineData(Save, "deck_no=200&training=200", "at least one card")]
    [InlineData(SaveSupport, "deck_no=100&support1=70001", "and in its support deck")]
    [InlineData(SaveSupport, "deck_no=100&support1=70066", "Only characters")]
    [InlineData(SaveSupport, "deck_no=100&support8=70065", "outside")]
    [InlineData(SaveSupport, "deck_no=100&support1=70065&support2=70064&support3=70063", "cost")]
    public async Task WhatBreaksARuleIsRefusedAndChangesNothing(string path, string form, string reason)
    {
        var player = await TestPlayer.SignUp(_server);
        // The whole account file is compared, so a refused call may not write even a part of the
        // deck.
        string before = File.ReadAllText(player.AccountFile);
        string reply = await player.Send(path, form);

        Assert.StartsWith(Accepted + "&error_message=", reply);
        // The message is escaped twice in the reply, so it has to be unescaped twice.
        Assert.Contains(reason, Uri.UnescapeDataString(Uri.UnescapeDataString(reply)));
        Assert.Equal(before, File.ReadAllText(player.AccountFile));
    }

    [Fact]
    public async Task TheAttackDeckIsShownAtHomeAndMeetsTheRivals()
    {
        var player = await TestPlayer.SignUp(_server);
        string? before = (string?)(await player.Home())["deck_score"];
        Assert.Equal(Accepted, await player.Send(Save, "deck_no=200&offence=200&defense=0&deck1_vehicle=70073&deck3_card=70065"));
        // Only what has been stored survives this, so the checks below don't just read the
        // server's memory.
        _server.Restart();

        var page = await player.Variables(DeckPage.Path);
        // The form sent defense=0, which leaves the defence with deck 100 and doesn't clear it.
        Assert.Equal(["200", "200", "100", "70065"], new[] { "deck_no", "assign_offence", "assign_defense", "deck3_card" }.Select(key => (string?)page[key]));
        Assert.NotEqual(before, (string?)(await player.Home())["deck_score"]);
        Assert.Equal(["1001", "2030"], await player.Fight("rival"));
    }

    [Fact]
    public async Task EachRoleIsShownAtTheDeckThatHasIt()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Send(Save, "deck_no=200&defense=200&deck3_card=70065");
        await player.Send(Save, "deck_no=300&training=300&deck3_card=70065");

        var page = await player.Variables(DeckPage.Path);
        // Neither form names the offence, so it stays with deck 100 while the other two roles
        // move.
        Assert.Equal(["100", "200", "300"], new[] { "assign_offence", "assign_defense", "assign_training" }.Select(key => (string?)page[key]));
    }

    [Fact]
    public async Task TheListOfCardsShowsTheUnitsThatFight()
    {
        var player = await TestPlayer.SignUp(_server);
        await player.Send(Save, "deck_no=100&deck1_stack=70076&deck1_stack_num=4&deck2_stack=70076&deck2_stack_num=9");

        // The same card stands in two places with 4 and 9 units, and the list shows their sum.
        Assert.Matches("id=\"card70076\".*?>×13<", await player.Text("card/top"));
    }

    [Fact]
    public async Task ACopyLeavesOutWhatMayNotStandInItsNewDeck()
    {
        var player = await TestPlayer.SignUp(_server);
        // Chosen to clash with deck 100: vehicle 70073 isn't allowed there, and card 70054 is in
        // its support deck. Only 70065 can be copied.
        await player.Send(Save, "deck_no=200&deck1_vehicle=70073&deck3_card=70054&deck4_card=70065");
        await player.Send(SaveSupport, "deck_no=200&support1=70001&support2=70064");

        string deck = await player.Send(DeckCalls.LoadPath, "load_deck_template=temp2&to_deck_no=100");
        // Just the main part comes from the template; support1=70063 belongs to deck 100 itself.
        // What couldn't be used there is listed at the end as restricted.
        Assert.StartsWith("result=1&deck4_card=70065&support1=70063&", deck);
        Assert.EndsWith("&restrict1=70055&restrict2=70069&restrict3=70073", deck);
        string support = await player.Send(DeckCalls.LoadSupportPath, "load_deck_template=temp2&to_deck_no=100");
        // The other way round: the support part is copied without 70001, which already stands in
        // deck 100, and the main part is that of deck 100.
        Assert.StartsWith("result=1&support2=70064&deck1_vehicle=70072&", support);
    }

    [Theory]
    [InlineData(DeckCalls.LoadPath)]
    [InlineData(DeckCalls.LoadSupportPath)]
    public async Task LoadingAnEmptyDeckBringsBackTheStoredOne(string path)
    {
        var player = await TestPlayer.SignUp(_server);
        // Empties the sixth deck, index 5, which is the template temp6 loaded below.
        player.Edit(account => (account.Decks[5].Places, account.Decks[5].Support) = ([], []));
        string stored = await player.Send(path, "load_deck_template=temp1&to_deck_no=100");
        Assert.Contains("support1=", stored);
        // An empty template must give the same reply as temp1, which is deck 100 itself, and not
        // an empty deck.
        Assert.Equal(stored, await player.Send(path, "load_deck_template=temp6&to_deck_no=100"));
    }

    [Fact]
    public async Task ACardThatAnOlderAccountHasInBothStaysInTheSupportDeck()
    {
        var player = await TestPlayer.SignUp(_server);
        // Written straight into the account, because the save call would refuse a card that is in
        // the support deck as well.
        player.Edit(account => account.AttackDeck.Places[3] = new Placed(70054));

        string support = await player.Send(DeckCalls.LoadSupportPath, "load_deck_template=temp1&to_deck_no=100");
        Assert.Contains("support2=70054", support);
        // The main deck gives the card up, so its place 3 is missing from the reply.
        Assert.DoesNotContain("deck3_", support);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(true, 400)]
    public async Task AnAutomaticDeckCanBeSaved(bool hasGift, int costBonus)
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.CostBonus = costBonus);
        int cards = player.Stored.Cards.Count;
        if (hasGift)
            await player.Fetch("demo/deck/gift");
        // Makes sure that the gift has really added cards, or its rows would test the same as the
        // first.
        Assert.Equal(hasGift, player.Stored.Cards.Count > cards);

        string deck = await player.Send(DeckCalls.LoadPath, "load_deck_template=auto_all&to_deck_no=100");
        // The reply of the automatic deck has the form that the save call takes, so sending it
        // back tests it against all the rules of saving.
        Assert.Equal(Accepted, await player.Send(Save, "deck_no=100&" + deck));
    }

    [Theory]
    [InlineData(1054, 1001, 1)] // Interest counts two races, and Halvaro is of neither
    [InlineData(1091, 1097, 1)] // Double Shift: a second robot doesn't help while the Ferrodane are few
    [InlineData(1084, 1001, 2)] // two Kelvari with the Oath of the Lamps
    public async Task BattlesGiveAbilitiesTheLevelOfTheirWeakestRace(long first, long second, int level)
    {
        using var world = new GameWorld(new ServerOptions { DataFolder = _server.DataFolder, AssetsFolder = TestServer.Assets });
        var account = (await TestPlayer.SignUp(_server)).Stored;
        account.Cards.AddRange([new OwnedCard { Serial = 1, Card = first }, new OwnedCard { Serial = 2, Card = second }]);
        // The keys are places and the values are the serials of the two cards added above, not
        // their card numbers. The new dictionary replaces the support deck, so no other support
        // card can raise or lower the level.
        account.AttackDeck.Support = new() { [1] = 1, [2] = 2 };

        // The ability is found by its own number in the card's row, since the other card may bring
        // abilities too.
        var ability = new Teams(world).Exploring(account).Abilities.Single(found => found.Card.Row["ability"] == world.Cards[first].Row["ability"]);
        // Levels count from 1 and the effects from 0, so level 2 expects Effects[1]. The list must
        // hold that effect alone, not those of lower levels as well.
        Assert.Equal([AbilityTable.Of(world.Cards[first])!.Effects[level - 1]], ability.Numbers);
    }
}
