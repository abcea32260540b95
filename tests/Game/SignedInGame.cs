namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using Orvo.Gallery;
using Orvo.Network;
using Orvo.Server;

/// <summary>A game on a server of its own, with a new player who is signed in. The tests of a class may share it.</summary>
public sealed class SignedInGame : IDisposable
{
    readonly TestGame _game = new();
    readonly Stage _stage;

    public SignedInGame()
    {
        _stage = new SceneObject("Stage") { IsKept = true }.Add<Stage>();
        Run(_stage.SignIn());
    }

    public World World => _game.World;

    public LocalGameServer Server => _stage.Server;

    public Stage Stage => _stage;

    /// <summary>Begins a test that shares the game. It may run on another thread, and begins without dialogs.</summary>
    public void Begin()
    {
        World.Step();
        while (Controller.GetTopDialog() is { } dialog)
            dialog.Dismiss();
        World.Run(30);
    }

    /// <summary>Lets steps pass until it is over.</summary>
    public void Run(IEnumerator<Wait> routine, [CallerArgumentExpression(nameof(routine))] string? name = null)
    {
        var running = _stage.StartRoutine(routine);
        RunUntil(() => running.IsCompleted, $"{name} has ended");
    }

    public void RunUntil(Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string? condition = null) =>
        World.RunUntil(isThere, condition: condition);

    public void StayAway(TimeSpan time) => _game.StayAway(time);

    public void Show(string scene)
    {
        Controller.LoadScene(scene);
        World.Run(2);
        RunUntil(static () => Controller.ProcessingState == Apps.Dialog.StateType.Idle);
    }

    public void Tap(SceneObject item) => Run(_stage.Tap(item));

    /// <summary>What the server answers now.</summary>
    public string Ask(string path)
    {
        var queue = NetworkManagerSecured.Instance;
        int id = queue.Request(NetworkManager.GetUri(path), autoRelease: false);
        RunUntil(() => queue.GetStatus(id) != NetworkManagerSecured.StatusType.Busy);
        string text = queue.GetWww(id)!.Reply!.Text;
        queue.Release(id);
        return text;
    }

    public void Dispose() => _game.Dispose();
}
