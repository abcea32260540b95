namespace Orvo.Engine;

using SDL;
using static SDL.SDL3;

/// <summary>The window among the others on the desktop: its size and its icon.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>
    /// The smallest window, in points. Below it small texts can't be read, also in a wide window, whose column gets narrower with its
    /// height.
    /// </summary>
    static readonly SKSizeI LeastSize = new(280, 500);

    /// <summary>The room for title bar and borders, whose size the system tells only once the window is there.</summary>
    const int FrameHeight = 48;

    public bool IsMaximized => SDL_GetWindowFlags(_window).HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED);

    /// <summary>The size that opens such a window again, whatever the scale of the screen is then.</summary>
    public SKSizeI UnscaledSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(_window, &width, &height);
            return new SKSizeI((int)MathF.Round(width / Scale), (int)MathF.Round(height / Scale));
        }
    }

    /// <summary>The scale that is set in the system for this screen, in points.</summary>
    float Scale => SDL_GetWindowDisplayScale(_window) / SDL_GetWindowPixelDensity(_window);

    /// <summary>Finds the size for a window: the wanted one, or the largest of its shape that the screen has room for.</summary>
    public static SKSizeI FitInto(SKSizeI wanted, SKSizeI room)
    {
        float share = Math.Min(1, Math.Min(room.Width / (float)wanted.Width, (room.Height - FrameHeight) / (float)wanted.Height));
        return new SKSizeI(Math.Max(LeastSize.Width, (int)(wanted.Width * share)), Math.Max(LeastSize.Height, (int)(wanted.Height * share)));
    }

    /// <param name="icon">A picture whose pixels are in RGBA order.</param>
    public void SetIcon(SKBitmap icon)
    {
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(_window, surface); // a desktop that shows no icons refuses, and that is all
        SDL_DestroySurface(surface);
    }

    /// <summary>Finds the size for this screen. On a dense one the window grows with all else, by the scale that is set in the system.</summary>
    static SKSizeI FitScreen(SKSizeI wanted)
    {
        var display = SDL_GetPrimaryDisplay();
        float scale = Math.Max(1, SDL_GetDisplayContentScale(display));
        wanted = new SKSizeI((int)(wanted.Width * scale), (int)(wanted.Height * scale));
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(display, &room) ? FitInto(wanted, new SKSizeI(room.w, room.h)) : wanted;
    }
}
