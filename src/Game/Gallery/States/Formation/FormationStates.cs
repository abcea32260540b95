/*
 * Shows the formation editor by playing it through EditorHand, whose static members are imported
 * here: Play signs in, opens a page and runs the steps one after the other. Most states differ
 * only in the page and in what is tapped. Recovery and NoParameters do without Play, as they need
 * another order or another way in. The benchmark opens the page first and then drags without end
 * in a routine of its own.
 */
namespace Orvo.Gallery;

using Orvo.Bench;
using Orvo.Server;
using static EditorHand;

/// <summary>The formation editor of a new player, in both layouts.</summary>
static class FormationStates
{
    const string Page = "card/formation/edit", ReformedPage = "demo/formation?show=reformed", SavePath = "card/formation/save";
    const string TollRifles = "70076";

    [State("Formation/Field")]
    static IEnumerator<Wait> Field(Stage stage) => Play(stage, Page);

    [State("Formation/Character")]
    static IEnumerator<Wait> Character(Stage stage) => Play(stage, Page, hand => hand.Tap("Block14"));

    [State("Formation/Vehicle")]
    static IEnumerator<Wait> Vehicle(Stage stage) => Play(stage, Page, hand => hand.Tap("Block11"));

    [State("Formation/Stack from the list")]
    static IEnumerator<Wait> Stack(Stage stage) => Play(stage, Page, hand => hand.Tap("Kind", "Stack"), hand => hand.Pick(TollRifles));

    /// <summary>
    /// The taps build on each other: the list's kind first, then a block, one more in its stack,
    /// and last the attempt to save.
    /// </summary>
    [State("Formation/Cost too high")]
    static IEnumerator<Wait> Costly(Stage stage) => Play(stage, Page, hand => hand.Tap("Kind", "Stack", "Block16", "Stack/Plus", "Save"));

    [State("Formation/Filter")]
    static IEnumerator<Wait> Filter(Stage stage) => Play(stage, Page, hand => hand.Tap("Filter"));

    [State("Formation/Save")]
    static IEnumerator<Wait> Save(Stage stage) => Play(stage, Page, hand => hand.Tap("Save"));

    /// <summary>
    /// "Template2" is looked for in the dialog that "Save" has opened, because Find prefers the top
    /// dialog to the board.
    /// </summary>
    [State("Formation/Name of a template")]
    static IEnumerator<Wait> Name(Stage stage) => Play(stage, Page, hand => hand.Tap("Save", "Template2"));

    [State("Formation/Load")]
    static IEnumerator<Wait> Load(Stage stage) => Play(stage, Page, hand => hand.Tap("Menu"));

    [State("Formation/Question")]
    static IEnumerator<Wait> Question(Stage stage) => Play(stage, Page, hand => hand.Tap("Menu", "AutoButton"));

    [State("Formation/Reformed, save")]
    static IEnumerator<Wait> ReformedSave(Stage stage) => Play(stage, ReformedPage, hand => hand.Tap("Save"));

    [State("Formation/Reformed, load")]
    static IEnumerator<Wait> ReformedLoad(Stage stage) => Play(stage, ReformedPage, hand => hand.Tap("Menu"));

    [State("Formation/Reformed, templates")]
    static IEnumerator<Wait> ReformedList(Stage stage) => Play(stage, ReformedPage, hand => hand.Tap("Menu", "ButtonTemplateList"));

    /// <summary>
    /// The reply is forced after the page has opened and before the save, so it is the save that
    /// meets it.
    /// </summary>
    [State("Formation/Refused")]
    static IEnumerator<Wait> Refused(Stage stage) =>
        Play(stage, Page, hand => hand.Force(SavePath, new ForcedReply { Code = 503 }), hand => hand.Tap("Save", "SaveButton"));

    /// <summary>
    /// Differs from Refused only in the reply. Tap goes on settling while a spinner dialog is on
    /// top, so the state ends only when that wait is over.
    /// </summary>
    [State("Formation/Time-out")]
    static IEnumerator<Wait> TimeOut(Stage stage) =>
        Play(stage, Page, hand => hand.Force(SavePath, new ForcedReply { Silent = true }), hand => hand.Tap("Save", "SaveButton"));

    /// <summary>
    /// Does the work of Play by hand, because the stored edit has to be set between signing in and
    /// opening the page, and Play runs its steps only after both.
    /// </summary>
    [State("Formation/Recovery")]
    static IEnumerator<Wait> Recovery(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        SystemData.SetDeckEdit("deck1_card=70001&reload_flag=1");
        yield return Wait.All(new EditorHand(stage).Open(Page));
        yield return Wait.Seconds(1);
    }

    [State("Formation/No characters")]
    static IEnumerator<Wait> NoCharacters(Stage stage) => Play(stage, "demo/formation?show=nocharacters");

    [State("Formation/Damaged page")]
    static IEnumerator<Wait> Damaged(Stage stage) => Play(stage, "demo/formation?show=damaged");

    /// <summary>
    /// EditorHand.Open would wait for an EditorBoard, so the scene is loaded by its name and given
    /// a fixed second.
    /// </summary>
    [State("Formation/No parameters")]
    static IEnumerator<Wait> NoParameters(Stage stage)
    {
        yield return Wait.All(stage.Load("Formation"));
        yield return Wait.Seconds(1);
    }

    [Benchmark("formation, dragging")]
    static IEnumerator<Wait> Dragging(Stage stage)
    {
        // Play without steps still waits until the editor has settled, so the middles taken next
        // are those of blocks at rest.
        yield return Wait.All(Play(stage, Page));
        stage.StartRoutine(SwapAgainAndAgain(Stage.MiddleOf(Find("Block1")), Stage.MiddleOf(Find("Block16"))));

        // It knows the places: looking for them would be measured, too.
        static IEnumerator<Wait> SwapAgainAndAgain(Vector2 one, Vector2 other)
        {
            // Every round goes the same way, from the place of Block1 to that of Block16, whatever
            // lies there by now. Drag lets go by default and then settles, so one round is over
            // before the next begins.
            while (true)
                yield return Wait.All(Drag(one, other));
        }
    }
}
