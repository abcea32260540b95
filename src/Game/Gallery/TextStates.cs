namespace Orvo.Gallery;

using Orvo.Engine;

static class TextStates
{
    [State("Text/Languages")]
    static IEnumerator<Wait> Languages(Stage stage)
    {
        stage.Copy("Prefab/Gallery/Languages");
        yield break;
    }
}
