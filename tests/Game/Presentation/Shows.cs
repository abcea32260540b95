namespace Orvo.Game.Tests;

using Orvo.Presentation;
using Orvo.Tween;

/// <summary>Plays presentations in a game that is signed in.</summary>
static class Shows
{
    public const string Draw = "Tween/Gacha/Gacha/Main";

    public static TweenManager Manager => TweenManager.GetInstance();

    /// <returns>The root of the presentation, which has started.</returns>
    public static SceneObject Play(this SignedInGame game, string variables = "{}", string images = "{}", string bundle = Draw)
    {
        Controller.LoadTween($$"""{"tweenBehaviourAssetBundlePath":"{{bundle}}","variable":{{variables}},"image":{{images}}}""");
        return game.AwaitShow();
    }

    /// <param name="name">Of one of the demo page's presentations.</param>
    public static SceneObject PlayDemo(this SignedInGame game, string name)
    {
        Controller.LoadUrl(NetworkManager.GetUri("demo/show?name=" + name));
        return game.AwaitShow();
    }

    public static SceneObject AwaitShow(this SignedInGame game)
    {
        game.RunUntil(static () => Manager.State == TweenManager.StateType.Processing);
        game.World.Run(1);
        return TweenBehaviour.instance!.Object;
    }

    /// <summary>All that is logged from now on.</summary>
    public static List<Log.Entry> Listen(this SignedInGame game)
    {
        var entries = new List<Log.Entry>();
        game.World.Log.Written += entries.Add;
        return entries;
    }

    public static string[] Of(this List<Log.Entry> entries, string kind) =>
        [.. entries.Where(entry => entry.Kind == kind).Select(static entry => entry.Message)];
}
