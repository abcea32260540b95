namespace Orvo.Host;

using System.Diagnostics;

/// <summary>Gives back what the last screen has needed, once the next one has settled and nobody feels it.</summary>
sealed class MemorySweeper
{
    /// <summary>Seconds after which a screen has settled.</summary>
    const double SettlingSeconds = 1.5;

    /// <summary>The most screens without a sweep, for a player who never rests.</summary>
    const int MostScreens = 10;

    readonly World _world;
    readonly Stopwatch _shown = new();
    Task _trimming = Task.CompletedTask;
    double _changedAt;
    int _screens;

    public MemorySweeper(World world)
    {
        _world = world;
        world.Scenes.Loaded += _ =>
        {
            _changedAt = world.Clock.RealTime;
            _shown.Restart();
            _screens++;
        };
    }

    /// <summary>Sweeps if it is time to. To be called after each picture.</summary>
    public void Update(Drawer? drawer)
    {
        bool hasSettled = _world.Clock.RealTime - _changedAt >= SettlingSeconds;
        if (_screens == 0 || !(hasSettled || _screens >= MostScreens) || !_trimming.IsCompleted)
            return;
        _screens = hasSettled ? 0 : 1;
        if (hasSettled)
            drawer?.DropUnseen(_shown.Elapsed);
        _trimming = Task.Run(SystemMemory.Trim);
    }
}
