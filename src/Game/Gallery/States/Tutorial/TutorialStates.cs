/*
 * Brings the prologue to a chosen moment and leaves it there. Hold is for films: it lets one play
 * for a fixed time and stops the clock. Reach is for steps: it resumes the story and taps on until
 * the wanted step stands complete. The call-sign states build on Reach through CallSign, then
 * Register enters a name and Refused answers the dialog that follows.
 */
namespace Orvo.Gallery;

using Orvo.Apps;
using Orvo.Bench;
using Orvo.Tutorial;

/// <summary>The prologue: its films, a step of every kind, and all that its call-sign panel can say.</summary>
static class TutorialStates
{
    [State("Prologue/Film 1")]
    static IEnumerator<Wait> FirstFilm(Stage stage) => Hold(stage, "0", 3.5f);

    /// <summary>
    /// Resumes at the same value as the first film, and stops 22 seconds further on.
    /// </summary>
    [State("Prologue/Film 2")]
    static IEnumerator<Wait> SecondFilm(Stage stage) => Hold(stage, "0", 25.5f);

    [State("Prologue/Title card")]
    static IEnumerator<Wait> TitleCard(Stage stage) => Hold(stage, "-1", 2);

    /// <summary>
    /// Uses no Hold, so the clock keeps running and the film plays while it is measured.
    /// </summary>
    [Benchmark("prologue, a film")]
    static IEnumerator<Wait> Film(Stage stage) => stage.Load("Tutorial", "0");

    [State("Prologue/Guide")]
    static IEnumerator<Wait> Guide(Stage stage) => Reach(stage, -1, 0);

    [State("Prologue/Alarm")]
    static IEnumerator<Wait> Alarm(Stage stage) => Reach(stage, 1, 3);

    [State("Prologue/First draw")]
    static IEnumerator<Wait> FirstDraw(Stage stage) => Reach(stage, 1, 5);

    [State("Prologue/First card")]
    static IEnumerator<Wait> FirstCard(Stage stage) => Reach(stage, 6, 7);

    [State("Prologue/First battle")]
    static IEnumerator<Wait> FirstBattle(Stage stage) => Reach(stage, 6, 10);

    [State("Prologue/First victory")]
    static IEnumerator<Wait> FirstVictory(Stage stage) => Reach(stage, 11, 12);

    [State("Prologue/Soldiers")]
    static IEnumerator<Wait> Soldiers(Stage stage) => Reach(stage, 14, 15);

    [State("Prologue/Second draw")]
    static IEnumerator<Wait> SecondDraw(Stage stage) => Reach(stage, 15, 20);

    [State("Prologue/Formation")]
    [Benchmark("prologue, the formation")]
    static IEnumerator<Wait> Formation(Stage stage) => Reach(stage, 21, 25);

    [State("Prologue/Second battle")]
    static IEnumerator<Wait> SecondBattle(Stage stage) => Reach(stage, 21, 27);

    [State("Prologue/Second victory")]
    static IEnumerator<Wait> SecondVictory(Stage stage) => Reach(stage, 27, 28);

    [State("Prologue/Call sign")]
    static IEnumerator<Wait> CallSign(Stage stage) => Reach(stage, 28, 30);

    /// <summary>
    /// The name holds an opening tag without its end, which shows what the question makes of markup
    /// in a name.
    /// </summary>
    [State("Prologue/Call sign, question")]
    static IEnumerator<Wait> Question(Stage stage) => Register(stage, "Red <b>Fox");

    [State("Prologue/Call sign, refused")]
    static IEnumerator<Wait> Refused(Stage stage)
    {
        yield return Wait.All(Register(stage, "ng_lng"));
        var dialog = (AlertDialog)Controller.GetTopDialog()!;
        // Calls the button's handler directly instead of tapping. The loop below then waits until
        // the button is disabled, which is the sign that the answer has been taken.
        dialog.NegativeButtonSettings.OnClick!();
        while (dialog.NegativeButtonSettings.Enabled)
            yield return Wait.Step;
        yield return Wait.Seconds(0.5f);
    }

    [State("Prologue/Farewell")]
    static IEnumerator<Wait> Farewell(Stage stage) => Reach(stage, 37, 39);

    [State("Prologue/Closing page")]
    static IEnumerator<Wait> ClosingPage(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        Controller.LoadUrl(NetworkManager.GetUri("tutorial/finish_gacha_list"));
        yield return Wait.Seconds(2);
    }

    static IEnumerator<Wait> Hold(Stage stage, string resumeValue, float seconds)
    {
        yield return Wait.All(stage.Load("Tutorial", resumeValue));
        yield return Wait.Seconds(seconds);
        stage.Clock.Scale = 0;
    }

    /// <summary>Resumes the story, and taps on until a step has been shown whole.</summary>
    static IEnumerator<Wait> Reach(Stage stage, int resumeValue, int step)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(stage.Load("Tutorial", $"{resumeValue}"));
        var tutorial = stage.World.All<Tutorial>().Single();
        var scenery = tutorial.stage;
        // All four must hold: the right step, the start object gone, the text written out and
        // nothing moving. The step is compared for equality, so it must lie ahead of where the
        // resume value starts.
        while (tutorial.Step != step || scenery.PrologueStartObj.IsOn || !scenery.story.DialogTextWriter.ViewAllFlag || Controller.IsMoving)
        {
            yield return Wait.Seconds(0.5f);
            // Never taps on the wanted step, only on those before it. Step 7 is tapped even when
            // it doesn't ask for a tap: Reach(stage, 6, 10) passes through it that way, while
            // Reach(stage, 6, 7) stops there untouched.
            if (tutorial.Step != step && (tutorial.AwaitsTap || tutorial.Step == 7))
                yield return Wait.All(stage.Tap(scenery.CardDetailObj.Find("Content/NextButtonTop")!));
        }
        yield return Wait.Seconds(2);
    }

    static IEnumerator<Wait> Register(Stage stage, string name)
    {
        yield return Wait.All(CallSign(stage));
        var panel = stage.World.All<CallSignPanel>().Single();
        // The text must be in the field before the button is tapped, since the tap sends off what
        // stands there.
        panel.input.text = name;
        yield return Wait.All(stage.Tap(panel.RegisterButton.Object));
        yield return Wait.Seconds(0.5f);
    }
}
