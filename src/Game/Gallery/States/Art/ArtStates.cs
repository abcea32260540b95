namespace Orvo.Gallery;

/// <summary>The pages with every picture that the game draws. All states are one page, opened at different places.</summary>
static class ArtStates
{
    [State("Art")]
    static IEnumerator<Wait> ByFamily(Stage stage) => Open(stage, "Family");

    [State("Art/By side")]
    static IEnumerator<Wait> BySide(Stage stage) => Open(stage, "Side");

    [State("Art/By rarity")]
    static IEnumerator<Wait> ByRarity(Stage stage) => Open(stage, "Rarity");

    [State("Art/Everything else")]
    static IEnumerator<Wait> Others(Stage stage) => Open(stage, "Other");

    [State("Art/Any id")]
    static IEnumerator<Wait> AnyId(Stage stage)
    {
        stage.Copy("Prefab/Gallery/Art").Get<ArtGallery>()!.ShowId("4711");
        yield return Wait.Step;
    }

    static IEnumerator<Wait> Open(Stage stage, string tab)
    {
        stage.Copy("Prefab/Gallery/Art").Find<Toggle>("Tabs/" + tab)!.isOn = true;
        yield return Wait.Step;
    }
}
