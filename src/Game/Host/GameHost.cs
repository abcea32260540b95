namespace Orvo.Host;

using System.Diagnostics;
using Orvo.Network;
using Orvo.Pages;
using Orvo.Server;

/// <summary>The window, the sound device and the drawing for one world after another, and the clock that moves them.</summary>
sealed class GameHost : IDisposable
{
    /// <summary>The time between two looks at the templates, so that a saved one shows at once.</summary>
    static readonly TimeSpan FileCheckInterval = TimeSpan.FromSeconds(0.25);

    /// <summary>The frames until the splash is seen: one for the first scene, one for the splash that it loads.</summary>
    const int FramesUntilSplash = 2;

    const string WindowWidth = "WindowWidth", WindowHeight = "WindowHeight", WindowIsMaximized = "WindowIsMaximized";

    readonly Options _options;
    readonly GameWindow? _window;
    IDesktop _desktop;
    GameWindow? _offscreen;
    Drawer? _drawer;
    DeferredServer? _server;
    SoundDevice? _sound;
    DirectoryInfo? _scratch;
    MemorySweeper _sweeper = null!;
    long _filesCheckedAt;
    int _framesUntilSplash;

    /// <param name="isPlayed">Whether <see cref="Begin"/> follows at once. It is then rehearsed while the window opens.</param>
    public GameHost(Options options, bool isPlayed = false)
    {
        _options = options;
        if (isPlayed && !options.IsFast)
            Rehearsal.Start();
        _desktop = new NoWindow(options.Size.Width, options.Size.Height);
        World = null!;
        Renew();
        if (!options.IsHeadless)
            World.The<Display>().Desktop = _desktop = _window = OpenWindow();
        Draw(); // the splash begins in the dark: the window need not wait for the server and the shell
    }

    public World World { get; private set; }

    bool RemembersWindow => _options is { Mode: Mode.Play, HasOwnSize: false };

    /// <summary>The built-in server, when the game plays on it.</summary>
    public LocalGameServer? Server => _server?.Started;

    /// <summary>Ends the world and begins another one, as after a new start of the program.</summary>
    public World Renew()
    {
        End();
        World = new World(seed: _options.Seed);
        _sweeper = new MemorySweeper(World);
        if (_options.Mode == Mode.Gallery && (!_options.HasOwnData || _options.Shots != null))
            _scratch = Directory.CreateTempSubdirectory("orvo"); // its pages begin clean, and leave the player's settings alone
        Launcher.Configure(World, _scratch?.FullName ?? _options.Data, _desktop);
        if (_options.Language != null && SystemData.GetDefaultLanguage().Length == 0)
        {
            SystemData.SetDefaultLanguage(_options.Language);
            SystemData.SetDefaultLocale(_options.Language); // the server's texts follow this one
        }

        if (_options.Dpi is { } dpi)
            World.The<DeviceStore>().Set("ScreenDpi", dpi);
        _sound = _options.IsFast || _options.IsHeadless ? null : SoundDevice.Open(World.The<Mixer>());
        return World;
    }

    /// <summary>Starts the game, on the built-in server unless another one was named or shipped.</summary>
    public void Begin()
    {
        var jobs = World.Jobs;
        var log = World.Log;
        string? address = _options.Server;
        if (address == null && NetworkManager.GetBaseServer(isSecure: false).Length == 0)
        {
            _server = new DeferredServer(_options, fault => jobs.Post(() => log.Error($"The game server: {fault}")), new StepTime(World));
            address = _server.Address;
        }

        if (address != null)
            World.Set(ConstantData.Of(address));
        _drawer?.WarmUp(); // first: the rehearsal gains that time
        Controller.Create();
        IxtrelViewer.backButtonMethod = static () => Controller.LoadScene("Home");
        World.Templates.Changed += Controller.ShowAgain;
        if (Controller.IsAvailable) // else the placeholder for its file stays in view
            World.Scenes.Load("Start");
        _framesUntilSplash = _options.IsFast ? 0 : FramesUntilSplash;
        if (!_options.IsFast)
            return;

        // The virtual clock takes no step while a request waits for the server.
        StartBehindSplash();
        _ = Server;
    }

    /// <summary>Plays until the game, the player or the system ends it.</summary>
    public void Run(EndSignals? signals = null)
    {
        Begin();
        var pace = new Pace();
        if (OperatingSystem.IsWindows())
            _window?.GoOnWhileHeld(Next);
        while (!World.The<Application>().IsOver)
            Next();
        RememberWindow();

        void Next()
        {
            var application = World.The<Application>();
            if (application.IsOver)
                return; // the window may still be held then
            if (signals is { HasCome: true })
                application.Quit();
            Advance(_options.IsFast ? 0 : pace.Next());
        }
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
            bool isPlayed = _options.Mode == Mode.Play; // who drives the game waits for its answers, and has other windows
            application.HasFocus = _window.HasFocus || !isPlayed;
            if (_window.IsHidden && isPlayed)
                application.Pause();
            else
                application.Resume();
        }

        if (application.IsPaused)
            return;
        if (Stopwatch.GetElapsedTime(_filesCheckedAt) > FileCheckInterval && _options.Mode != Mode.Monkey)
        {
            _filesCheckedAt = Stopwatch.GetTimestamp();
            NoticeSavedTemplates();
        }

        if (_options.IsFast)
            World.Run(1);
        else
            World.Pass(seconds);
        Draw();
        if (_framesUntilSplash > 0)
        {
            _framesUntilSplash--;
            if (_framesUntilSplash == 0)
                StartBehindSplash();
        }

        _server?.ThrowIfFailed();
        _sweeper.Update(_drawer);
    }

    /// <summary>Shows templates anew that somebody has just saved. Only those of the repository are edited; a player's stay as they came.</summary>
    public void NoticeSavedTemplates()
    {
        if (ProgramFolders.IsRepository)
            World.Templates.NoticeChanges();
    }

    /// <summary>Saves a picture of what a player would see now, also without a window.</summary>
    public void Save(string path)
    {
        var window = _window ?? OpenOffscreen();
        DrawerOf(window).DrawComplete(World);
        window.SavePicture(path);
    }

    public void Dispose()
    {
        End();
        _drawer?.Dispose();
        _window?.Dispose();
        _offscreen?.Dispose();
    }

    /// <summary>Opens the window as the player has left it, unless the command line names a size.</summary>
    GameWindow OpenWindow()
    {
        var size = _options.Size;
        if (!RemembersWindow)
            return new GameWindow("Orvo", size.Width, size.Height, fitsScreen: !_options.HasOwnSize);
        var settings = World.The<Preferences>();
        return new GameWindow("Orvo", settings.Get(WindowWidth, size.Width), settings.Get(WindowHeight, size.Height), fitsScreen: true,
            isMaximized: settings.Get(WindowIsMaximized, 0) > 0);
    }

    void RememberWindow()
    {
        if (_window is not { IsHidden: false } || !RemembersWindow)
            return; // a minimised window no longer tells whether it was maximised
        var settings = World.The<Preferences>();
        settings.Set(WindowIsMaximized, _window.IsMaximized ? 1 : 0);
        if (_window.IsMaximized)
            return; // the size before stays, for when it no longer is
        settings.Set(WindowWidth, _window.UnscaledSize.Width);
        settings.Set(WindowHeight, _window.UnscaledSize.Height);
    }

    void Draw()
    {
        if (_window != null)
            DrawerOf(_window).Show(World);
    }

    /// <summary>Starts what the title needs. It has the time of the splash, and would only delay its beginning.</summary>
    void StartBehindSplash()
    {
        _server?.Start();
        if (_window != null)
            World.Jobs.Run(ArtPictures.DrawIcon, _window.SetIcon);
        World.Jobs.Run(static () => PageBrowser.WarmUp().Wait(Timeout.Infinite), static _ => { });
    }

    Drawer DrawerOf(GameWindow window) => _drawer ??= new Drawer(window, Report);

    void Report(string message) => World.Log.Error(message);

    /// <summary>Ends the world and what belongs to it. The world goes first: it may still want to save something.</summary>
    void End()
    {
        _sound?.Dispose();
        World?.Dispose();
        _server?.Dispose();
        _server = null;
        _scratch?.Delete(recursive: true);
        _scratch = null;
    }

    /// <summary>Opens a window that nobody sees, since pictures need one to be drawn in.</summary>
    GameWindow OpenOffscreen()
    {
        var size = _desktop.Size;
        if (_offscreen == null)
            _offscreen = new GameWindow("Orvo", size.Width, size.Height, isOffscreen: true);
        else if (_offscreen.Size != size)
            _offscreen.Resize(size.Width, size.Height);
        return _offscreen;
    }
}
