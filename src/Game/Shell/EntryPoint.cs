namespace Orvo.Shell;

/// <summary>Begins the game with the splash.</summary>
public sealed class EntryPoint : Component
{
    public const string Splash = "Prefab/Splash/SplashManager";

    protected override void OnStart() => Controller.Load(Splash);
}
