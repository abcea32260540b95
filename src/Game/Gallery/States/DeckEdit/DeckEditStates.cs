/*
 * Shows the deck editor by playing it: nearly every state hands a page and some steps to
 * EditorHand.Play, which signs in, opens the page, runs the steps in order and lets a last second
 * pass. Steps are functions of the hand, so they look for things only when their turn comes, after
 * the page is there and earlier steps have settled. Each tapped path is searched in the top dialog
 * if there is one, else on the board, so the order of names in a Tap follows the dialogs as they
 * open and close.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.Server;
using static EditorHand;

/// <summary>The deck editor of a new player, with its panels and dialogs.</summary>
static class DeckEditStates
{
    const string Page = "card/deck/edit", SupportPage = "demo/deck?show=support", SavePath = "card/deck/save";
    /// <summary>
    /// Serials as Pick compares them with the cards of the list. Pick gets the index -1 for a
    /// serial that is not there, so each must be among the cards listed when its state picks it.
    /// </summary>
    const string Halvaro = "70065", LongHauler = "70074", TruceBearer = "70055";

    [State("Deck editor/Deck")]
    static IEnumerator<Wait> Deck(Stage stage) => Play(stage, Page);

    /// <summary>
    /// The button is tapped twice, and Tap settles after each, so the second tap acts on what the
    /// first has brought.
    /// </summary>
    [State("Deck editor/Values in the list")]
    static IEnumerator<Wait> Values(Stage stage) => Play(stage, Page, hand => hand.Tap("Lower/Bar/Info", "Lower/Bar/Info"));

    [State("Deck editor/Card from the list")]
    static IEnumerator<Wait> FromList(Stage stage) => Play(stage, Page, hand => hand.Drag("Block16", "Footer"), hand => hand.Pick(Halvaro));

    [State("Deck editor/Card for the support deck")]
    static IEnumerator<Wait> OnlyForSupport(Stage stage) => Play(stage, Page, hand => hand.Pick(TruceBearer));

    /// <summary>
    /// Pick works out the row from the card's place in the list as it stands, so the kind has to be
    /// chosen before.
    /// </summary>
    [State("Deck editor/Vehicle from the list")]
    static IEnumerator<Wait> Vehicle(Stage stage) => Play(stage, Page, hand => hand.Tap("Kind", "Vehicle"), hand => hand.Pick(LongHauler));

    /// <summary>
    /// "Stack/Plus" is cut at the first slash: "Stack" may lie at any depth below the root, and
    /// "Plus" is then looked for from there.
    /// </summary>
    [State("Deck editor/Stack on the grid")]
    static IEnumerator<Wait> Stack(Stage stage) => Play(stage, Page, hand => hand.Tap("Block18", "Stack/Plus"));

    [State("Deck editor/Stacks, cost too high")]
    static IEnumerator<Wait> Costly(Stage stage) => Play(stage, Page, hand => hand.Tap("Kind", "Stack", "Block18", "Stack/Max", "Close"));

    /// <summary>
    /// Without letting go, no PointerUp is queued, so the drag is still under way when the picture
    /// is taken.
    /// </summary>
    [State("Deck editor/Dragging")]
    static IEnumerator<Wait> Dragging(Stage stage) => Play(stage, Page, hand => hand.Drag("Block8", "Block16", letsGo: false));

    [State("Deck editor/Filter")]
    static IEnumerator<Wait> Filter(Stage stage) => Play(stage, Page, hand => hand.Tap("Filter"));

    [State("Deck editor/Sort")]
    static IEnumerator<Wait> Sort(Stage stage) => Play(stage, Page, hand => hand.Tap("Sort"));

    /// <summary>
    /// Two things in a row: switching to the second deck and confirming it, then a filter without
    /// races for the list. The filter comes last because its button is on the board, out of reach
    /// while a dialog is on top.
    /// </summary>
    [State("Deck editor/Empty deck and list")]
    static IEnumerator<Wait> Empty(Stage stage) =>
        Play(stage, Page, hand => hand.Tap("Decks", "Template2/Switch", "ButtonPositive", "Filter", "NoRaces", "Apply"));

    [State("Deck editor/The six decks")]
    static IEnumerator<Wait> Decks(Stage stage) => Play(stage, Page, hand => hand.Tap("Decks"));

    [State("Deck editor/Roles")]
    static IEnumerator<Wait> Roles(Stage stage) =>
        Play(stage, Page, hand => hand.Tap("Decks", "Template2/Switch", "ButtonPositive", "Roles", "Offence/Toggle"));

    [State("Deck editor/Menu")]
    static IEnumerator<Wait> Menu(Stage stage) => Play(stage, Page, hand => hand.Tap("Menu"));

    [State("Deck editor/Saved")]
    static IEnumerator<Wait> Saved(Stage stage) => Play(stage, Page, hand => hand.Tap("Save", "ButtonPositive"));

    [State("Deck editor/Limits broken")]
    static IEnumerator<Wait> Limits(Stage stage) => Play(stage, "demo/deck?show=strict", hand => hand.Tap("Save"));

    /// <summary>
    /// No reply is forced here, unlike in Failed: the answer comes from saving the deck that was
    /// just cleared.
    /// </summary>
    [State("Deck editor/Refused")]
    static IEnumerator<Wait> Refused(Stage stage) =>
        Play(stage, Page, hand => hand.Tap("Menu", "MenuDialogClearButton", "ButtonPositive", "Save", "ButtonPositive"));

    /// <summary>
    /// The reply is forced before the tap, since it decides the next answer to the path. Opening
    /// the page is already over by then.
    /// </summary>
    [State("Deck editor/Request failed")]
    static IEnumerator<Wait> Failed(Stage stage) =>
        Play(stage, Page, hand => hand.Force(SavePath, new ForcedReply { Code = 503 }), hand => hand.Tap("Save", "ButtonPositive"));

    [State("Deck editor/All locks")]
    static IEnumerator<Wait> Locks(Stage stage) => Play(stage, "demo/deck?show=locks");

    [State("Deck editor/Switch hidden")]
    static IEnumerator<Wait> NoSwitch(Stage stage) => Play(stage, "demo/deck?show=noswitch");

    [State("Deck editor/Damaged page")]
    static IEnumerator<Wait> Damaged(Stage stage) => Play(stage, "demo/deck?show=damaged");

    /// <summary>
    /// Goes round Play, because EditorHand.Open waits until an EditorBoard exists. Here only a
    /// fixed second passes.
    /// </summary>
    [State("Deck editor/No parameters")]
    static IEnumerator<Wait> NoParameters(Stage stage)
    {
        yield return Wait.All(stage.Load("DeckEdit"));
        yield return Wait.Seconds(1);
    }

    [State("Deck editor/Support deck")]
    static IEnumerator<Wait> Support(Stage stage) => Play(stage, SupportPage);

    [State("Deck editor/Support deck, empty")]
    static IEnumerator<Wait> SupportEmpty(Stage stage) =>
        Play(stage, SupportPage, hand => hand.Tap("Menu", "MenuSupportDialogClearButton", "ButtonPositive", "Lower/Bar/Info", "Lower/Bar/Info"));

    [State("Deck editor/Ability")]
    static IEnumerator<Wait> Ability(Stage stage) => Play(stage, SupportPage, hand => hand.Tap("Ability2"));

    [State("Deck editor/Filter by a race")]
    static IEnumerator<Wait> ByRace(Stage stage) => Play(stage, SupportPage, hand => hand.Tap("Ability2", "Kelvari"));

    [Benchmark("deck editor, 378 cards")]
    static IEnumerator<Wait> Scrolling(Stage stage)
    {
        yield return Wait.All(Play(stage, "demo/deck/gift", hand => hand.Tap("Lower/Bar/Info", "Lower/Bar/Info")));
        // Started as a routine of its own: the scrolling never ends, so waiting for it would keep
        // this method from returning.
        stage.StartRoutine(RollDown(Board.List.Scroll));

        // Takes the scroll as a parameter, so that the search for the board behind Board is done
        // once and not in each step.
        static IEnumerator<Wait> RollDown(Scroll scroll)
        {
            while (true)
            {
                // Moves by steps and not by time: ten steps add 150, however long they take.
                scroll.Offset += new Vector2(0, 15);
                yield return Wait.Step;
            }
        }
    }
}
