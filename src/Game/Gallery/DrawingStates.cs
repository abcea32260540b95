/*
 * Puts the sample battle board on show and gives it a second of movement.
 */
namespace Orvo.Gallery;

using Orvo.Engine;

static class DrawingStates
{
    [State("Drawing/Battle board")]
    static IEnumerator<Wait> BattleBoard(Stage stage)
    {
        new SceneObject("Board").Add<SampleBoard>();
        yield return Wait.Seconds(1);
    }
}
