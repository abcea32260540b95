namespace Orvo.Gallery;

using Orvo.Engine;
using Orvo.Shell;

/// <summary>The home screen of a new player.</summary>
static class HomeStates
{
    [State("Home/First day")]
    static IEnumerator<Wait> FirstDay(Stage stage)
    {
        yield return Wait.All(stage.SignIn());
        yield return Wait.All(stage.Load("Home"));
        yield return Wait.Seconds(1);
    }
}
