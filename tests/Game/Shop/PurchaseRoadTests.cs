/*
 * Buys packs in the shop from the first press to the result page, and breaks the road at each
 * point where money or crystals could be lost. Every test has a game of its own. A purchase goes
 * through Order, which opens a pack's question and agrees, then "Pay" in the store's sheet, then
 * AwaitResultPage. Afterwards Crystals asks the server for the balance, and Store.Find tells
 * whether the store still holds a record of a paid pack. A pack that is paid but not delivered is
 * handed over at the next order, without a second payment.
 */
namespace Orvo.Game.Tests;

using Orvo.Apps;
using Orvo.Login;
using Orvo.Server;
using Orvo.Shop;

/// <summary>The whole road of a purchase, with the practice store and the built-in server.</summary>
public sealed class PurchaseRoadTests : IDisposable
{
    /// <summary>
    /// What an account owns before its first purchase, also one that is made during a test. All
    /// expected balances build on it.
    /// </summary>
    const int Start = 50;
    /// <summary>
    /// These are the names of the panels in the shop. The store knows the same packs as
    /// crystal_pack_a, crystal_pack_b and crystal_pack_c.
    /// </summary>
    const string Pocketful = "chare1", LunchBox = "chare2", SeaChest = "chare3", Acceptance = "shop/accept_signature";

    readonly SignedInGame _game = new();

    static PracticeStore Store => World.The<PracticeStore>();

    static bool IsBusy => Controller.ProcessingState != Dialog.StateType.Idle;

    /// <summary>
    /// Fails the test when the top dialog is of another kind or there is none, so reading it is a
    /// check in itself.
    /// </summary>
    static AlertDialog Alert => Assert.IsType<AlertDialog>(Controller.GetTopDialog());

    /// <summary>
    /// Asks the server at each read, so it shows what was really credited and not what the screen
    /// says.
    /// </summary>
    int Crystals => Json.Read(_game.Ask("shop/get_shop_info_all"))["crystal"].ToInt();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Shop")]
    [InlineData("ShopList")]
    public void APurchaseBringsWhatWasPromisedAndLeavesNoSecretInTheLog(string scene)
    {
        _game.Show(scene);
        Order(SeaChest);
        Press("Pay");
        AwaitResultPage();

        // 50 + 980 + 200 gives 1230. The empty record below shows that the purchase is closed at
        // the store too.
        Assert.Equal(Start + 980 + 200, Crystals);
        Assert.Null(Store.Find("crystal_pack_c"));
        Assert.Contains(_game.World.Log.Entries, entry => entry.Message == "price:15.99");
        // Joins the message with the values of all fields, so the word is found wherever in the
        // entry it stands.
        Assert.DoesNotContain(_game.World.Log.Entries, entry => $"{entry.Message} {string.Join(' ', entry.Fields?.Values ?? [])}".Contains("developerPayload"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APaidPurchaseThatWasNotAcknowledgedIsDeliveredOnceAtTheNextTry(bool hasArrived)
    {
        // Either the reply breaks or the server answers with an error. The player sees a failure
        // both times, and the pack must still arrive exactly once.
        _game.Server.Force(Acceptance, hasArrived ? new ForcedReply { Broken = true } : new ForcedReply { Code = 500 });
        _game.Show("Shop");
        Order(LunchBox);
        Press("Pay");
        _game.RunUntil(static () => Controller.IsErrorOccurred);
        Controller.IsErrorOccurred = false;
        _game.Begin();

        _game.Show("Shop");
        Assert.Contains("Lunch Box", Alert.Detail);
        _game.Begin();
        Order(Pocketful); // what is paid comes first
        // No "Pay" comes before this: the order of the small pack delivers the Lunch Box that was
        // already paid.
        AwaitResultPage();
        Assert.True(SaysThatItWasPaidEarlier());
        // 50 + 320 gives 370: the Lunch Box came, the small pack did not, and no record is left.
        Assert.Equal((Start + 320, null), (Crystals, Store.Find("crystal_pack_b")));

        _game.Show("Shop");
        Order(Pocketful);
        Press("Pay");
        AwaitResultPage();
        // With nothing left open the small pack is sold as usual: 50 + 60 + 320 gives 430, and the
        // page no longer speaks of an earlier payment.
        Assert.Equal((Start + 60 + 320, false), (Crystals, SaysThatItWasPaidEarlier()));

        static bool SaysThatItWasPaidEarlier() => Controller.PageElements.Any(static item => item.Text.Contains("paid for this pack earlier"));
    }

    [Fact]
    public void APaidPackWaitsForItsOwnAccountAndForNoOther()
    {
        // Signing in with a new account replaces both values, so they are kept here for the way
        // back.
        string id = SystemData.GetUserId(), token = SystemData.GetUserToken();
        PayInVain(LunchBox);

        SignIn(static () => LoginBase.GetInstance<LoginCreateKey>().Execute(null));
        _game.Show("Shop");
        // The new account hears nothing of the other's open pack, and below it has to pay for its
        // own.
        Assert.Null(Controller.GetTopDialog());
        Order(LunchBox);
        Press("Pay");
        AwaitResultPage();
        Assert.Equal(Start + 320, Crystals);

        SystemData.SetAccount(id, token);
        SignIn(static () => LoginBase.GetInstance<LoginAuthorize>().Execute(LoginAuthorize.DoDefaultDoneAction));
        // Signing in delivers nothing by itself; the open pack comes with the next order, again
        // without "Pay".
        Assert.Equal(Start, Crystals);
        _game.Show("Shop");
        _game.Begin();
        Order(LunchBox);
        AwaitResultPage();
        Assert.Equal(Start + 320, Crystals);
    }

    [Fact]
    public void ARecordOfAnEarlierVersionIsTriedForEachAccountAndNeverDeletedUndelivered()
    {
        string id = SystemData.GetUserId(), token = SystemData.GetUserToken();
        PayInVain(LunchBox);
        // Read before the list is emptied, then stored under the product alone, which says nothing
        // about the account that paid.
        string record = Store.Find("crystal_pack_b")!;
        World.The<DeviceStore>().Set("PaidPacks", "[]");
        World.The<DeviceStore>().Set("Purchases", Json.Write(new OrderedDictionary<string, object?> { ["crystal_pack_b"] = record }));

        SignIn(static () => LoginBase.GetInstance<LoginCreateKey>().Execute(null));
        _game.Show("Shop");
        _game.Begin();
        Order(Pocketful);
        _game.RunUntil(static () => Controller.GetTopDialog() is AlertDialog && !IsBusy);
        // The new account's try is turned down. The record must outlast this refusal, or the owner
        // would lose the pack.
        Assert.Contains("no open purchase of Lunch Box", Alert.Detail);
        _game.Begin();
        Order(LunchBox);
        Press("Pay");
        AwaitResultPage();

        SystemData.SetAccount(id, token);
        SignIn(static () => LoginBase.GetInstance<LoginAuthorize>().Execute(LoginAuthorize.DoDefaultDoneAction));
        _game.Show("Shop");
        _game.Begin();
        Order(Pocketful);
        AwaitResultPage();
        // Only the account that paid gets the 320, and only with that delivery does the record go.
        Assert.Equal((Start + 320, null), (Crystals, Store.Find("crystal_pack_b")));
    }

    [Fact]
    public void NobodyPaysForWhatCantBeKept()
    {
        _game.Show("Shop");
        Order(Pocketful);
        string next = Path.Combine(World.The<DataFolder>().Path, "device.json.next");
        // A folder with the name of the file to be written makes the saving fail. It is made after
        // the order and before "Pay", so the failure falls into the payment itself.
        Directory.CreateDirectory(next);
        Press("Pay");
        Assert.Contains("Nothing was paid", Alert.Detail);
        Assert.Equal((Start, null), (Crystals, Store.Find("crystal_pack_a")));

        Directory.Delete(next);
        _game.Begin();
        Order(Pocketful);
        Press("Pay");
        AwaitResultPage();
        // With the folder gone the same purchase works, so the failure has left nothing that
        // blocks the shop.
        Assert.Equal(Start + 60, Crystals);
    }

    [Fact]
    public void AServerThatCantSaveSaysSoInPlaceOfTheConnection()
    {
        const string Words = "Your game could not be saved, so this was undone. Is the disk full?";
        _game.Server.Force("shop/check_iab_flow", new ForcedReply { Status = 500, Body = System.Text.Encoding.UTF8.GetBytes($$"""{"code":500,"message":"{{Words}}"}""") });
        _game.Show("Shop");
        Order(Pocketful);
        _game.RunUntil(static () => Controller.IsErrorOccurred);
        Assert.Equal(Words, Alert.Detail);

        _game.World.Run(120);
        Controller.IsErrorOccurred = false;
        // The second failure must show its own words and not the server's message from the first.
        Controller.OnError(Controller.ErrorType.NetworkCommunication); // another failure
        Assert.Equal("Could not reach the server.", Alert.Detail);
    }

    [Fact]
    public void WhateverTheStoreAnswersTheSpinnerEnds()
    {
        _game.Show("Shop");
        (string Function, long Code, string? Message)[] cases =
        [
            ("Purchase", 0, null), ("Purchase", 3, null), ("BuyItem", 1, null), ("BuyItem", 2, null), ("BuyItem", 3, null), ("BuyItem", 1701, null),
            ("BuyItem", 1901, "(1901)"), ("Purchase", 1002, "not available"), ("BuyItem", 1600, "not be completed"),
            ("BuyItem", 0, "not be completed"), ("Purchase", 1701, "not be completed"), // these two without a record
        ];
        // Each case forces one answer of the store and names a part of the expected message. Null
        // means that the game stays silent: code 3 shows no dialog, while 1901 shows one with
        // "(1901)" in it.
        Assert.All(cases, x =>
        {
            _game.Begin();
            Store.Force(x.Function, x.Code);
            Order(Pocketful);
            // Checked for every answer, with or without a message, since a game that stays busy
            // would lock the player out.
            Assert.False(IsBusy);
            if (x.Message == null)
                Assert.Null(Controller.GetTopDialog());
            else
                Assert.Contains(x.Message, Alert.Detail, StringComparison.OrdinalIgnoreCase);
        });

        _game.Begin();
        Order(Pocketful);
        Press("Cancel");
        Assert.False(IsBusy);
        Assert.Null(Controller.GetTopDialog());
        Assert.Equal(Start, Crystals);
    }

    /// <summary>The shop uses its dialogs again, and all their words must be as in new ones. The first is still open when the second message comes.</summary>
    [Fact]
    public void ASecondMessageHasNothingOfTheFirst()
    {
        Action[] messages =
        [
            static () => PurchaseManager.ErrorDialog(PurchaseCode.UnknownProduct), static () => PurchaseManager.ErrorDialog(PurchaseCode.NotKept),
            () => PressBuy(SeaChest), static () => PurchaseManager.ErrorDialog(PurchaseCode.NoResponse), () => PressBuy(Pocketful),
        ];
        // First each message alone in a newly shown shop. The array makes all of this happen
        // before the second round starts.
        string[] alone = [.. messages.Select(message =>
        {
            _game.Show("Shop");
            return WordsOf(message);
        })];
        // If two messages had the same words, the comparison below could not tell a leftover from
        // the right text.
        Assert.Distinct(alone);

        _game.Show("Shop");
        Assert.Equal(alone, messages.Select((message, number) =>
        {
            string words = WordsOf(message);
            // The first dialog stays open under the second; every later one is cancelled, so both
            // ways of using a dialog again are tried.
            if (number > 0)
                Alert.Cancel();
            _game.World.Run(60);
            return words;
        }));

        string WordsOf(Action message)
        {
            message();
            _game.World.Run(60);
            // Only texts whose objects are on count, joined in the order in which they are found.
            return string.Join('|', Alert.Base.All<Text>().Where(static text => text.Object.IsOn).Select(static text => text.text));
        }
    }

    [Fact]
    public void TheStoresQuestionEndsWithTheShop()
    {
        _game.Show("Shop");
        Order(Pocketful);
        Assert.IsType<StoreSheet>(Controller.GetTopDialog());
        Controller.OnError(Controller.ErrorType.NetworkCommunication);
        _game.World.Run(30);
        // The error replaces the store's sheet, so nobody can go on paying in a shop that has
        // failed.
        Assert.Equal("Error", Assert.Single(Controller.Dialogs).Title);
    }

    /// <summary>The player has gone on before the server has answered.</summary>
    [Theory]
    [InlineData("shop/check_iab_flow", Start)]
    [InlineData(Acceptance, Start + 60)]
    public void NoReplyOfTheShopOpensAnythingElsewhere(string path, int crystals)
    {
        _game.Show("Shop");
        _game.Server.Force(path, new ForcedReply { Delay = TimeSpan.FromSeconds(5) });
        Order(Pocketful);
        // In the first case the delayed reply comes before the store's question, so there is
        // nothing to pay and the balance stays 50. In the second the money is paid, and 50 + 60
        // must arrive although the shop was left.
        if (path == Acceptance)
            Press("Pay");
        _game.Show("BuyHistory");
        // Gives the delayed reply time to come in; a check made earlier would prove nothing.
        _game.World.Run(600);
        Assert.Equal(("BuyHistory", null), (Controller.SceneName, Controller.GetTopDialog()));
        Assert.Equal(crystals, Crystals);
    }

    [Fact]
    public void TheYoungestAreAskedOnceAndHeldToTheirLimit()
    {
        _game.Ask("demo/shop?currency=JPY");
        _game.Show("Shop");
        Order(LunchBox);
        // In this currency more is asked before the pack: Order has agreed to the first question,
        // this press agrees to the next, and only then comes the pack's own.
        Press("ButtonPositive");
        Assert.Equal("Lunch Box\nBuy this pack?", Alert.Detail);
        Press("ButtonPositive");
        Press("Pay");
        AwaitResultPage();

        _game.Show("Shop");
        // PressBuy and not Order, as the refusal has to come at once, with no question about age
        // in between.
        PressBuy(Pocketful);
        Assert.Equal("Limit reached", Alert.Title);
    }

    [Fact]
    public void TheLimitNeverKeepsAPaidPackFromItsOwner()
    {
        // The age is given from the start, so Order meets only the pack's question.
        _game.Ask("demo/shop?currency=JPY&age=10");
        _game.Server.Force(Acceptance, new ForcedReply { Code = 500 });
        _game.Show("Shop");
        Order(LunchBox);
        Press("Pay");
        _game.RunUntil(static () => Controller.IsErrorOccurred);
        Controller.IsErrorOccurred = false;
        _game.Show("Shop");
        _game.Begin();
        Order(Pocketful);
        // The delivery of the paid pack is not held up by the limit, though it counts towards it,
        // as the next purchase shows.
        AwaitResultPage();
        Assert.Equal(Start + 320, Crystals);

        _game.Show("Shop");
        PressBuy(Pocketful); // would have been within the limit while the other one waited
        Assert.Equal("Limit reached", Alert.Title);
    }

    [Fact]
    public void ARefusedAgeIsAnErrorAndLeadsToNoPurchase()
    {
        _game.Ask("demo/shop?currency=JPY");
        _game.Server.Force("api/shop/set_age", new ForcedReply { Code = 500 });
        _game.Show("Shop");
        Order(LunchBox);
        Press("ButtonPositive");
        Assert.True(Controller.IsErrorOccurred);
        // The error stands alone: no question about the pack has opened beside it.
        Assert.Single(Controller.Dialogs);
    }

    [Theory]
    [InlineData("JPY", "campaign=1&is_valid_free_crystal_upper=1&is_valid_free_crystal_lower=1", 1695 + 201 + 205 + 19 * 8 + 10, -117)]
    [InlineData("USD", "campaign=0", 1600, -22)]
    public void ThePageIsAsHighAsItsParts(string currency, string query, float height, float faq)
    {
        // The game and the server are both told the currency before the shop is shown, because the
        // page is laid out when it opens.
        SystemData.SetInitialCurrency(currency);
        _game.Ask($"demo/shop?currency={currency}&{query}");
        _game.Show("Shop");
        var page = _game.World.All<ShopParser>().Single();
        // The first case adds up to 2263. Besides its height, the place of the questions and the
        // payment services, active for JPY only, must fit.
        Assert.Equal(height, page.ContentObj.Box!.Height, 0.01f);
        Assert.Equal(faq, page.FaqObj.Box!.AnchoredPosition.Y, 0.01f);
        Assert.Equal(currency == "JPY", page.PaymentServicesObj.IsActive);
    }

    [Fact]
    public void TheListKeepsItsPacksInOrderWhenTheirTitleIsHidden()
    {
        _game.Ask("demo/shop?disabled=1&Crystal_Attention_Title=");
        _game.Show("ShopList");

        var shown = _game.World.All<ShopList>().Single().content.Children.Where(static block => block.IsActive).Select(static block => block.Name);
        // The empty title leaves no block behind, and the packs keep their mixed order, with
        // chare5 right after chare1.
        Assert.Equal("Head AttentionText chare1 chare5 chare2 chare6 chare3 chare7 chare4 chare8 Password Links Foot", string.Join(' ', shown));
    }

    [Fact]
    public void AFailureThatComesAfterThePageIsLeftShowsNothing()
    {
        _game.Show("Shop");
        _game.Show("BuyHistory");

        // Called as a late reply would call it, with the shop already gone. It must neither set
        // the error flag nor leave a dialog.
        PurchaseManager.ErrorDialog(PurchaseCode.NetworkError);

        Assert.False(Controller.IsErrorOccurred);
        Assert.DoesNotContain(_game.World.All<AlertDialog>(), static dialog => dialog.Title == "Confirm");
    }

    [Theory]
    [InlineData("""{"code":503}""")]
    [InlineData("""{"code":200}""")]
    [InlineData("<html>")]
    public void AReplyThatIsNoShopEndsInTheCommonError(string body)
    {
        // The bodies are a failure code, a success code with nothing in it, and a text that is not
        // JSON. All must end in the same dialog, without an error in the log.
        _game.Server.Force("api/unity", ForcedReply.Of(body));
        _game.Show("Shop");
        Assert.True(Controller.IsErrorOccurred);
        _game.World.AssertNoErrors();
    }

    [Fact]
    public void EachButtonOfTheHistoryLeadsToItsPage()
    {
        _game.Show("BuyHistory");
        var page = _game.World.All<Buy_History_Parser>().Single().Object;
        // The clicks build on each other. Page 1 starts at 28 Nov, page 2 at 15 Nov and page 3 at
        // 2 Nov, so "≫" goes from 1 to 2, and "≪" from 3 back to 2. The pages hold 2, 2 and 1
        // records.
        foreach (var (label, rows, newest) in new[] { ("≫", 2, "15 Nov"), ("3", 1, "2 Nov"), ("≪", 2, "15 Nov"), ("1", 2, "28 Nov") })
        {
            page.Find("Canvas/Button/Page")!.Children.Single(button => button.Find<Text>("Label")!.text == label).Get<Button>()!.Click();
            _game.World.Run(2);
            var records = page.Find("Canvas/Title/Sub/Record")!.Children;
            Assert.Equal(rows, records.Count);
            Assert.Contains(newest, records[0].Find<Text>("Text_Title")!.text);
        }
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void TheHistoryFollowsOnlyDragsOfItsOwn(bool isMenuOpen, bool moves)
    {
        _game.Show("BuyHistory");
        Controller.SetMenu(isMenuOpen ? Controller.MenuType.Global : Controller.MenuType.Deactive);
        _game.World.Run(60);
        var page = _game.World.All<Buy_History_Parser>().Single().scroll.Object.Box!;
        var input = World.The<Display>().Desktop.Input;
        var place = new Vector2(270, 800);
        input.Add(InputEvent.PointerMove(place));
        input.Add(InputEvent.PointerDown(place));
        // The press gets a step of its own before the pointer moves from 800 to 600, so that the
        // move counts as a drag.
        _game.World.Run(1);
        input.Add(InputEvent.PointerMove(place with { Y = 600 }));
        _game.World.Run(2);
        // With the menu open the same drag must leave the list where it was.
        Assert.Equal(moves, page.AnchoredPosition.Y > 0);
        input.Add(InputEvent.PointerUp(place with { Y = 600 }));
        _game.World.Run(1);
    }

    /// <summary>The server gets the money, and its answer is an error.</summary>
    void PayInVain(string pack)
    {
        _game.Server.Force(Acceptance, ForcedReply.Of("""{"code":500}"""));
        _game.Show("Shop");
        Order(pack);
        Press("Pay");
        _game.RunUntil(static () => Controller.IsErrorOccurred);
        // The flag is put back by hand, so that the next wait for an error can't end on this one.
        Controller.IsErrorOccurred = false;
        _game.Begin();
    }

    void SignIn(Action start)
    {
        string before = NetworkManager.SessionID;
        start();
        // The old session may already be idle at home, which would end the second wait too early.
        // A changed session id shows that the new sign-in has come through.
        _game.RunUntil(() => NetworkManager.SessionID != before);
        _game.RunUntil(static () => Controller.SceneName == "Home" && !IsBusy);
        _game.Begin();
    }

    void PressBuy(string pack)
    {
        // Single fails the test if the pack is missing or shown twice.
        _game.World.All<PackPanel>().Single(panel => panel.Object.Name == pack).Buy.Click();
        _game.World.Run(30);
    }

    /// <summary>Presses a pack's button, and agrees to what is asked first.</summary>
    void Order(string pack)
    {
        // Answers just one question. Afterwards the store's sheet is open, unless a paid pack is
        // waiting, which is then delivered straight away.
        PressBuy(pack);
        Press("ButtonPositive");
    }

    void Press(string button)
    {
        // Looks only in the top dialog and does not wait for it, so the dialog has to be open
        // already. The tap goes through the game's input.
        _game.Tap(Controller.GetTopDialog()!.Base.FindBelow(button)!);
        _game.World.Run(60);
    }

    /// <summary>
    /// The address alone may change while the page is still loading, so the game must be idle too.
    /// </summary>
    void AwaitResultPage() => _game.RunUntil(static () => Controller.Url?.Contains("result_crystal.php") == true && !IsBusy);
}
