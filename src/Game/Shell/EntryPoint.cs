namespace Orvo.Shell;

using Orvo.Engine;

/// <summary>Begins the game with the splash.</summary>
public sealed class EntryPoint : Component
{
    protected override void OnStart() => Controller.Load("Prefab/Splash/SplashManager");
}
