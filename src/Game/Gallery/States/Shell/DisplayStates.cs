namespace Orvo.Gallery;

using Orvo.Utils;

/// <summary>The small things that move by themselves or change how texts and pictures look.</summary>
static class DisplayStates
{
    const string Line = "Lamp out, gate shut. Whoever knocks now\nhas come a long way. 灯を消すな。";

    [State("Display/Pieces")]
    static IEnumerator<Wait> Pieces(Stage stage)
    {
        var page = stage.Copy("Prefab/Gallery/DisplayPieces");
        yield return Wait.Step;
        yield return Wait.Step;
        page.Find<TextWriter>("Typing/Text")!.SetText(Line);
        page.Find<Scroll>("List")!.MoveTo(new(0, 60));
    }

    /// <summary>Ends the typing with a tap.</summary>
    [State("Display/All written")]
    static IEnumerator<Wait> Written(Stage stage)
    {
        yield return Wait.All(Pieces(stage));
        yield return Wait.Seconds(0.5f);
        yield return Wait.All(stage.Tap(stage.Canvas.Find("Pieces/Typing")!));
    }
}
