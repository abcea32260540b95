/*
 * Shows the shop and its purchase history, and walks through a purchase up to the store. Show
 * signs in and loads a scene with a reply that the caller may change; Press, Agree and Scrolled
 * each run such a page to its end and then act on it. A purchase is a chain of these: Press opens
 * a dialog, and Agree presses its positive button. Iterators handed on as arguments do nothing
 * until the receiver waits for them, so the order of the steps is set by the innermost one first.
 */
namespace Orvo.Gallery;

using System.Text.Json.Nodes;
using Orvo.Bench;
using Orvo.Shop;

/// <summary>The shop's pages, and each step of a purchase.</summary>
static class ShopStates
{
    [State("Shop/Dollars")]
    static IEnumerator<Wait> Dollars(Stage stage) => Show(stage, Currency.Dollar, static reply => reply["is_valid_crystal_up_cp"] = "0");

    [State("Shop/Campaign")]
    static IEnumerator<Wait> Campaign(Stage stage) => Scrolled(Show(stage, Currency.Yen), 0.6f);

    [Benchmark("shop, scrolling")]
    static IEnumerator<Wait> Scrolling(Stage stage)
    {
        yield return Wait.All(Show(stage, Currency.Yen));
        // Runs beside the state instead of being awaited, so the state ends with the page shown
        // and the list goes on rolling while it is measured.
        stage.StartRoutine(RollDown(World.Current.All<ShopPage>().Single().Object.Find<Scroll>()!));

        static IEnumerator<Wait> RollDown(Scroll scroll)
        {
            for (int i = 300; i >= 0; i--)
            {
                // Goes from 300/300 = 1 down to 0 in 301 steps, one position a step. The divisor
                // must stay a float: whole-number division would give 0 from i = 299 on.
                scroll.Position = i / 300f;
                yield return Wait.Step;
            }
        }
    }

    [State("Shop/Foot, dollars")]
    static IEnumerator<Wait> FootDollars(Stage stage) => Scrolled(Show(stage, Currency.Dollar, static reply => reply["Has_Password"] = "1"), 0);

    [State("Shop/Free crystals above")]
    static IEnumerator<Wait> Upper(Stage stage) => Show(stage, Currency.Yen, static reply => reply["is_valid_free_crystal_upper"] = "1");

    [State("Shop/Free crystals below")]
    static IEnumerator<Wait> Lower(Stage stage) => Scrolled(Show(stage, Currency.Yen, static reply => reply["is_valid_free_crystal_lower"] = "1"), 0);

    /// <summary>
    /// Puts an empty array in place of the list, so the key is still there but yields no packs.
    /// </summary>
    [State("Shop/No packs")]
    static IEnumerator<Wait> NoPacks(Stage stage) => Show(stage, Currency.Dollar, static reply => reply["charalist"] = new JsonArray());

    [State("Shop/List")]
    static IEnumerator<Wait> List(Stage stage) => Show(stage, Currency.Dollar, scene: "ShopList");

    /// <summary>
    /// Scrolled looks for a ShopPage, so the ShopList scene must hold exactly one as well.
    /// </summary>
    [State("Shop/List, foot")]
    static IEnumerator<Wait> ListFoot(Stage stage) => Scrolled(Show(stage, Currency.Yen, scene: "ShopList"), 0);

    [State("Shop/Age")]
    static IEnumerator<Wait> Age(Stage stage) => Press(stage, band: 1);

    [State("Shop/Age, confirmation")]
    static IEnumerator<Wait> AgeConfirmation(Stage stage) => Agree(stage, Age(stage));

    [State("Shop/Limit")]
    static IEnumerator<Wait> Limit(Stage stage) => Press(stage, band: 10);

    [State("Shop/Confirmation")]
    static IEnumerator<Wait> Confirmation(Stage stage) => Press(stage, band: 30);

    [State("Shop/Store")]
    static IEnumerator<Wait> Sheet(Stage stage) => Agree(stage, Confirmation(stage));

    [State("Shop/Store fails")]
    static IEnumerator<Wait> StoreFails(Stage stage)
    {
        // Runs at the call, before the first step of Sheet, so the failure is waiting when the
        // purchase gets as far as the store.
        World.The<PracticeStore>().Force("BuyItem", PurchaseCode.UnknownProduct);
        return Sheet(stage);
    }

    [State("Shop/Not delivered yet")]
    static IEnumerator<Wait> Pending(Stage stage)
    {
        yield return Wait.All(Dollars(stage));
        // The reply must be forced before GetList asks for it, and after Dollars has shown the
        // page that is to react.
        World.The<PracticeStore>().Force("GetList", PurchaseCode.Ok, """{"crystal_pack_d": {"purchase": 1, "name": "Vault"}}""");
        IabPlugin.GetList();
        yield return Wait.Seconds(0.3f);
    }

    [State("Shop/History")]
    static IEnumerator<Wait> History(Stage stage) => Turn(stage, "json/buy_history_2");

    [State("Shop/History, last page")]
    static IEnumerator<Wait> HistoryEnd(Stage stage) => Turn(stage, "json/buy_history_3");

    [State("Shop/History, empty month")]
    static IEnumerator<Wait> HistoryEmpty(Stage stage) => Turn(stage, "json/buy_history_before");

    static IEnumerator<Wait> Turn(Stage stage, string page)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(stage.Load("BuyHistory"));
        yield return Wait.Seconds(0.5f);
        // Single throws unless exactly one parser exists, so the scene must have loaded by now.
        // The page given here takes the place of a tap on the history's own buttons.
        World.Current.All<Buy_History_Parser>().Single().Parse(page);
    }

    /// <summary>Presses the first pack's button, for a player who has bought much this month.</summary>
    static IEnumerator<Wait> Press(Stage stage, int band)
    {
        yield return Wait.All(Show(stage, Currency.Yen, reply =>
        {
            // The amount is the same for all callers, so the band alone decides what the tap
            // brings up: 1 for Age, 10 for Limit, 30 for Confirmation. Both values go in as
            // strings.
            reply["Age_Limit"] = $"{band}";
            reply["Monthly_Amount"] = "300";
        }));
        yield return Wait.All(stage.Tap(World.Current.All<PackPanel>().First().Buy.Object));
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>
    /// Needs a dialog on top once the question has ended. For Sheet the order is: show the shop,
    /// tap the pack, tap the positive button, wait 0.6 s.
    /// </summary>
    static IEnumerator<Wait> Agree(Stage stage, IEnumerator<Wait> question)
    {
        yield return Wait.All(question);
        yield return Wait.All(stage.Tap(Controller.GetTopDialog()!.Base.FindBelow("ButtonPositive")!));
        yield return Wait.Seconds(0.6f);
    }

    /// <summary>
    /// The position is set after the page has ended its own waits, as there is no scroll to find
    /// earlier. The states for the foot pass 0, and RollDown starts from 1 at the other end.
    /// </summary>
    static IEnumerator<Wait> Scrolled(IEnumerator<Wait> page, float position)
    {
        yield return Wait.All(page);
        World.Current.All<ShopPage>().Single().Object.Find<Scroll>()!.Position = position;
    }

    /// <summary>Shows the shop with the server's own reply, in which some things are different.</summary>
    static IEnumerator<Wait> Show(Stage stage, string currency, Action<JsonNode>? change = null, string scene = "Shop")
    {
        SystemData.SetInitialCurrency(currency);
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(stage.LoadWithReply(scene, "api/unity?act1=/item/shop/list", "api/unity", change));
        yield return Wait.Seconds(0.5f);
    }
}
