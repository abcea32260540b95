namespace Orvo.Gallery;

/// <summary>The page that shows what texts can do.</summary>
static class TextStates
{
    [State("Text/Languages")]
    static IEnumerator<Wait> Languages(Stage stage)
    {
        stage.Copy("Prefab/Gallery/Languages");
        yield break;
    }
}
