namespace Orvo.Game.Tests;

using Orvo.Network;

public sealed class FirstVisitTests : IDisposable
{
    readonly SignedInGame _game = new();

    /// <summary>Each of these waits for twenty to forty pictures, two at a time. On the virtual clock every reply is there at once.</summary>
    [Theory]
    [InlineData("demo/map?map=karrow")]
    [InlineData("demo/lane?number=2")]
    [InlineData("card/formation/edit")]
    public void PicturesThatAreNewCostTheLeastTime(string path)
    {
        var clock = _game.World.Clock;
        var scenes = _game.World.Scenes;
        double begin = clock.RealTime;
        string last = scenes.Current;
        Controller.LoadUrl(NetworkManager.GetUri(path));
        _game.RunUntil(() => scenes.Current != last && Controller.ProcessingState == Apps.Dialog.StateType.Idle);
        Assert.InRange(clock.RealTime - begin, 0, 0.6);
    }

    public void Dispose() => _game.Dispose();
}
