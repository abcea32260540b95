namespace Orvo.Engine;

using SDL;
using static SDL.SDL3;

/// <summary>The part of the window that serves the rest of the desktop: clipboard, mouse pointer, addresses.</summary>
public sealed unsafe partial class GameWindow
{
    readonly SDL_Cursor*[] _cursors = new SDL_Cursor*[3];

    /// <summary>Shows a message box of the system, for when there is no window of the game.</summary>
    public static void ShowError(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    public float Dpi => 96 * SDL_GetWindowDisplayScale(_window);

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool IsKeptAwake
    {
        get => !SDL_ScreenSaverEnabled();
        set
        {
            if (value)
                SDL_DisableScreenSaver();
            else
                SDL_EnableScreenSaver();
        }
    }

    public Cursor Cursor
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ref var cursor = ref _cursors[(int)value];
            if (cursor == null)
            {
                cursor = SDL_CreateSystemCursor(value switch
                {
                    Cursor.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                    Cursor.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                    _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
                });
            }

            SDL_SetCursor(cursor);
        }
    }

    public SKRectI TextArea
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            float density = SDL_GetWindowPixelDensity(_window);
            var area = new SDL_Rect
            {
                x = (int)(value.Left / density),
                y = (int)(value.Top / density),
                w = (int)(value.Width / density),
                h = (int)(value.Height / density),
            };
            SDL_SetTextInputArea(_window, &area, 0);
            if (value.IsEmpty)
                SDL_ClearComposition(_window); // or it would go on in the next field
        }
    }

    public bool OpenAddress(string address) => OutsideAddress.IsAllowed(address) && SDL_OpenURL(address);

    void DisposeCursors()
    {
        foreach (var cursor in _cursors)
        {
            if (cursor != null)
                SDL_DestroyCursor(cursor);
        }
    }
}
