namespace Orvo.Engine;

/// <summary>Draws a world into a window: first what each camera sees, then the canvases in front of everything.</summary>
public sealed class Drawer : IDisposable
{
    readonly GameWindow _window;
    readonly Batcher _batcher;
    readonly PictureTextures _textures;
    readonly GlyphCache _glyphs;
    readonly Shaders _shaders;
    readonly DrawView _view;
    readonly VisibleObjects _visible = new();
    readonly SideScenery _sides = new();

    /// <summary>The window's <see cref="GameWindow.Exposures"/> when it was given the last frame; null if that was never shown.</summary>
    int? _shownAt;

    /// <param name="report">Gets one line for each thing that can't be drawn.</param>
    public Drawer(GameWindow window, Action<string> report)
    {
        _window = window;
        _batcher = new Batcher(window.Gl);
        _textures = new PictureTextures(window.Gl, report);
        _glyphs = new GlyphCache(window.Gl);
        _shaders = new Shaders(window.Gl, window.ShaderHeader, report);
        _view = new DrawView(_batcher, _textures, _glyphs, _shaders);
    }

    /// <summary>The time that the graphics driver has taken since the start, for measuring.</summary>
    public TimeSpan DriverTime => _batcher.DriverTime;

    /// <summary>Brings the window up to date. A picture that it shows already is not drawn again.</summary>
    /// <returns>Whether there was something new to draw.</returns>
    public bool Show(World world)
    {
        if (!Record(world, isComplete: false) && _shownAt == _window.Exposures)
            return false;
        _batcher.Submit();
        _window.Present();
        _shownAt = _window.Exposures;
        return true;
    }

    /// <summary>Makes the first page of textures ahead of time, which a software driver takes long for.</summary>
    public void WarmUp() => _ = _textures.White;

    /// <summary>Draws a frame in any case; <see cref="GameWindow.Present"/> shows it.</summary>
    public void Draw(World world) => Draw(world, isComplete: false);

    /// <summary>Draws a frame with all its pictures, however long they take: for pictures of the screen.</summary>
    public void DrawComplete(World world)
    {
        Draw(world, isComplete: true);
        for (int i = 0; i < 10 && _textures.IsBusy; i++) // what has come may show what else is missing
        {
            _textures.WaitForAll(TimeSpan.FromSeconds(5));
            Draw(world, isComplete: true);
        }
    }

    /// <summary>Frees the pictures that have not been drawn for so long. They come back when they are needed.</summary>
    public void DropUnseen(TimeSpan time) => _textures.DropUnseen(time.TotalSeconds);

    public void Dispose()
    {
        _batcher.Dispose();
        _textures.Dispose();
        _glyphs.Dispose();
        _shaders.Dispose();
    }

    void Draw(World world, bool isComplete)
    {
        Record(world, isComplete);
        _batcher.Submit();
        _shownAt = null;
    }

    /// <returns>Whether the frame differs from the one before.</returns>
    bool Record(World world, bool isComplete)
    {
        var display = World.The<Display>();
        var layout = display.Layout;
        _textures.BeginFrame(takesAll: isComplete);
        _glyphs.BeginFrame();
        _batcher.BeginFrame(_window.Size);
        _shaders.Time = (float)(world.Clock.Time % 3600); // beyond that, floats get too coarse for smooth movement
        _view.Progress = world.Clock.Rate < 60 && !isComplete ? world.Progress : 1;

        _visible.Collect(world, layout.Area);
        _sides.Draw(_view, _visible, _window.Size, layout.Area, display.IsPlace);
        foreach (var camera in _visible.Cameras)
            DrawCamera(camera);
        DrawCanvases(layout.Area);
        return _batcher.EndFrame(_textures.Version + _glyphs.Version, _shaders.Time);
    }

    void DrawCamera(Camera camera)
    {
        var area = camera.Viewport;
        var projection = camera.ProjectionBetween(_view.Progress);
        _batcher.BeginView(area);
        _view.See(projection, area);
        if (camera.background.A > 0)
            Fill(camera.background);

        DrawAll(camera, area);
    }

    /// <summary>Draws the canvases without a camera, which lie over everything.</summary>
    void DrawCanvases(SKRectI area)
    {
        _batcher.BeginView(area);
        _view.SeeFlat(area);
        DrawAll(camera: null, area);
    }

    void DrawAll(Camera? camera, SKRectI area)
    {
        int branch = -1;
        bool isSeen = false;
        foreach (ref readonly var item in _visible.Renderers)
        {
            if (item.Branch != branch)
            {
                branch = item.Branch;
                isSeen = TryEnter(_visible.BranchOf(item), camera, area);
            }

            if (isSeen)
                Draw(item.Renderer);
        }

        _glyphs.Upload();
        _batcher.EndView();
    }

    /// <returns>Whether this camera is the one to draw it.</returns>
    bool TryEnter(in Branch branch, Camera? camera, SKRectI area)
    {
        var canvas = branch.Canvas;
        bool isSeen = canvas == null || canvas.IsInSpaceForAll ? camera != null && _visible.Sees(camera, branch.Layer) : canvas.Ground.camera == camera;
        if (!isSeen)
            return false;
        if (canvas != _view.Canvas)
            _view.Enter(canvas);
        _view.Opacity = branch.Opacity;
        _view.Depth = branch.Depth;
        _batcher.Clip = SKRectI.Intersect(branch.Clip, area);
        return true;
    }

    void Draw(Renderer renderer)
    {
        try
        {
            renderer.Draw(_view);
        }
        catch (Exception e)
        {
            renderer.World.Report(renderer, e);
        }
    }

    void Fill(Color background)
    {
        var white = _textures.White;
        ref var corners = ref _batcher.Add(0, _view.Plain, white.Texture, _batcher.AddSpace(Matrix4x4.Identity), 1)[0];
        corners.Place(-1, 1, 1, -1);
        corners.Paint(white.Uv, background.ToTint());
    }
}
