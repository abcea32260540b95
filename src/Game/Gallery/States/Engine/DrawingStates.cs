namespace Orvo.Gallery;

/// <summary>The boards on which drawing in space is tried out.</summary>
static class DrawingStates
{
    [State("Drawing/Battle board")]
    static IEnumerator<Wait> BattleBoard(Stage stage) => Show(stage, "BattleBoard");

    [State("Drawing/Map board")]
    static IEnumerator<Wait> MapBoard(Stage stage) => Show(stage, "MapBoard");

    static IEnumerator<Wait> Show(Stage stage, string board)
    {
        stage.World.Templates.Copy($"Prefab/Gallery/{board}");
        yield return Wait.Seconds(1);
    }
}
