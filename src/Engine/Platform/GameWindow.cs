namespace Orvo.Engine;

using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

/// <summary>The game's window with OpenGL. Without a display it draws off screen, and everything else stays the same.</summary>
public sealed unsafe partial class GameWindow : IDesktop, IDisposable
{
    const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_OPENGL
        | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
        | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    readonly SDL_GLContextState* _context;
    readonly bool _isOffscreen;

    /// <summary>Whether SDL tells when a click came. On X11 it tells when the game read it, and after a slow frame two clicks look like one.</summary>
    readonly bool _knowsWhenClicked;

    SDL_Window* _window;

    /// <param name="isOffscreen">Draws off screen although there is a display (Linux only).</param>
    /// <param name="isEmbedded">Starts with OpenGL ES instead of falling back to it.</param>
    /// <param name="fitsScreen">Takes the size as a wish, which a small screen may not grant.</param>
    /// <param name="isMaximized">Begins maximised. The size is then what follows.</param>
    public GameWindow(
        string title, int width, int height, bool isOffscreen = false, bool isEmbedded = false, bool fitsScreen = false, bool isMaximized = false)
    {
        SystemMemory.Configure();
        if (OperatingSystem.IsLinux() && (isOffscreen || !HasDisplay))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");
        else if (OperatingSystem.IsLinux() && !HasWayland)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"); // trying the other one first leaves an error on the console

        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8); // with it SDL reports a very short click twice
        SDL_SetAppMetadata(title, null, title); // else the task bar takes it for any other .NET program
        Check(SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO));
        string? driver = SDL_GetCurrentVideoDriver();
        _isOffscreen = driver == "offscreen";
        _knowsWhenClicked = driver != "x11";
        if (fitsScreen && !_isOffscreen)
        {
            var fitted = FitScreen(new SKSizeI(width, height));
            width = fitted.Width;
            height = fitted.Height;
        }

        var flags = isMaximized ? Flags | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED : Flags;
        if (!isEmbedded)
            _context = Open(title, width, height, flags, isEmbedded: false);
        if (_context == null)
            _context = Open(title, width, height, flags, isEmbedded: true);
        Check(_context != null);
        SDL_SetWindowMinimumSize(_window, Math.Min(width, (int)(LeastSize.Width * Scale)), Math.Min(height, (int)(LeastSize.Height * Scale)));

        // The effect of waiting for the screen differs between machines: the game keeps its own pace.
        SDL_GL_SetSwapInterval(0);
        SDL_StartTextInput(_window);
        SDL_EnableScreenSaver(); // else the screen never goes dark while the game is open
        Size = ReadSize();

        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        ShaderHeader = Gl.GetStringS(StringName.Version).StartsWith("OpenGL ES", StringComparison.Ordinal)
            ? "#version 300 es\nprecision highp float;\n"
            : "#version 330 core\n";
    }

    public static bool HasDisplay => !OperatingSystem.IsLinux()
        || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }
        || HasWayland;

    static bool HasWayland => Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 };

    public GL Gl { get; }

    /// <summary>The first lines of every shader, which differ between OpenGL and OpenGL ES.</summary>
    public string ShaderHeader { get; }

    public SKSizeI Size { get; private set; }

    public void Present()
    {
        SDL_GL_SwapWindow(_window);
        if (_isOffscreen)
            Gl.Finish(); // no screen holds the driver back, and each frame that it queues keeps its memory
    }

    public void Resize(int width, int height)
    {
        if (_isOffscreen)
        {
            // The drawing surface off screen keeps its first size. A new window takes over the context.
            var old = _window;
            _window = SDL_CreateWindow(SDL_GetWindowTitle(old), width, height, Flags);
            Check(_window != null);
            Check(SDL_GL_MakeCurrent(_window, _context));
            SDL_DestroyWindow(old);
            SDL_StartTextInput(_window);
            Size = ReadSize();
            Input.Add(InputEvent.Resized(Size.Width, Size.Height));
        }
        else
        {
            float density = SDL_GetWindowPixelDensity(_window);
            SDL_SetWindowSize(_window, (int)MathF.Round(width / density), (int)MathF.Round(height / density));
            SDL_SyncWindow(_window);
            ReadEvents();
        }
    }

    /// <summary>Reads back what was drawn since the last <see cref="Present"/>.</summary>
    public SKBitmap ReadPicture()
    {
        var picture = new SKBitmap(new SKImageInfo(Size.Width, Size.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        byte* row = (byte*)picture.GetPixels();
        for (int y = Size.Height - 1; y >= 0; y--, row += picture.RowBytes) // OpenGL's first row is the lowest
            Gl.ReadPixels(0, y, (uint)Size.Width, 1, PixelFormat.Rgba, PixelType.UnsignedByte, row);
        return picture;
    }

    /// <summary>Saves what was drawn since the last <see cref="Present"/> as PNG.</summary>
    public void SavePicture(string path)
    {
        using var picture = ReadPicture();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public void Dispose()
    {
        EndWatch();
        DisposeCursors();
        Gl.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    SDL_GLContextState* Open(string title, int width, int height, SDL_WindowFlags windowFlags, bool isEmbedded)
    {
        var profile = isEmbedded ? SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_ES : SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE;
        var flags = isEmbedded ? 0 : SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG; // macOS insists
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)profile);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)flags);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, isEmbedded ? 0 : 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        _window = SDL_CreateWindow(title, width, height, windowFlags);
        var context = _window == null ? null : SDL_GL_CreateContext(_window);
        if (context == null && _window != null)
            SDL_DestroyWindow(_window);
        return context;
    }

    SKSizeI ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        return new SKSizeI(width, height);
    }

    static void Check(bool success)
    {
        if (!success)
            throw new NoWindowException(SDL_GetError() ?? "");
    }
}
