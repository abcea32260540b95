namespace Orvo.Host;

using Orvo.Engine;
using Orvo.Server;

/// <summary>The window, the sound device and the drawing for one world after another, and the clock that moves them.</summary>
sealed class GameHost : IDisposable
{
    readonly Options _options;
    readonly IDesktop _desktop;
    readonly GameWindow? _window;
    GameWindow? _behind;
    Drawer? _drawer;
    SoundDevice? _sound;

    public GameHost(Options options)
    {
        _options = options;
        if (options.IsHeadless)
            _desktop = new NoWindow(options.Size.Width, options.Size.Height);
        else
            _desktop = _window = new GameWindow("Orvo", options.Size.Width, options.Size.Height);
        World = null!;
        Renew();
    }

    public World World { get; private set; }

    /// <summary>The built-in one, when the game plays on it.</summary>
    public LocalGameServer? Server { get; private set; }

    /// <summary>Ends the world and begins another one, as after a new start of the program.</summary>
    public World Renew()
    {
        _sound?.Dispose();
        World?.Dispose();
        World = new World(seed: _options.Seed);
        Launcher.Furnish(World, _options.Data, _desktop);
        _sound = _options.IsFast || _options.IsHeadless ? null : SoundDevice.Open(World.The<Mixer>());
        return World;
    }

    /// <summary>Plays until the game or the player ends it.</summary>
    public void Run()
    {
        var pace = new Pace();
        while (!World.The<Application>().IsOver)
            Advance(pace.Next());
    }

    /// <summary>Lets time pass for one picture.</summary>
    public void Advance(double seconds)
    {
        var application = World.The<Application>();
        if (_window != null)
        {
            _window.ReadEvents();
            if (_window.IsClosed)
                application.Quit();
            if (_window.IsHidden)
                application.Pause();
            else
                application.Resume();
        }

        if (application.IsPaused)
            return;
        if (_options.IsFast)
            World.Run(1);
        else
            World.Pass(seconds);
        if (_window == null)
            return;
        (_drawer ??= new Drawer(_window, message => World.Log.Error(message))).Draw(World);
        _window.Present();
    }

    /// <summary>A picture of what a player would see now, also without a window.</summary>
    public void Save(string path)
    {
        var window = _window ?? OpenBehind();
        (_drawer ??= new Drawer(window, message => World.Log.Error(message))).DrawComplete(World);
        window.SavePicture(path);
    }

    public void Dispose()
    {
        _sound?.Dispose();
        World.Dispose();
        _drawer?.Dispose();
        _window?.Dispose();
        _behind?.Dispose();
    }

    /// <summary>Pictures need a window to be drawn in, even when nobody sees it.</summary>
    GameWindow OpenBehind()
    {
        var size = _desktop.Size;
        if (_behind == null)
            _behind = new GameWindow("Orvo", size.Width, size.Height, isOffscreen: true);
        else if (_behind.Size != size)
            _behind.Resize(size.Width, size.Height);
        return _behind;
    }
}
