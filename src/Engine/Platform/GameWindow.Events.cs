namespace Orvo.Engine;

using SDL;
using static SDL.SDL3;

/// <summary>The part of the window that turns SDL's events into those of the game.</summary>
public sealed unsafe partial class GameWindow
{
    readonly Debouncer _debouncer = new();

    public InputQueue Input { get; } = new();

    /// <summary>Whether the window is minimised, or covered as a whole.</summary>
    public bool IsHidden { get; private set; }

    /// <summary>Whether keys come to the window. Until the system says otherwise they do: some never tell.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>Counts the times that the system may have lost what the window showed.</summary>
    public int Exposures { get; private set; }

    /// <summary>Whether the player has closed the window. The program decides what follows.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Moves what the system reports into <see cref="Input"/>. Call it before each frame, also while hidden.</summary>
    public void ReadEvents()
    {
        SDL_Event e;
        if (_isHeld)
        {
            // The call below has not come back yet: what has arrived is taken, but the system is not asked for more.
            while (SDL_PeepEvents(&e, 1, SDL_EventAction.SDL_GETEVENT, (uint)SDL_EventType.SDL_EVENT_FIRST, (uint)SDL_EventType.SDL_EVENT_LAST) > 0)
                Read(e);
            return;
        }

        _isReading = true;
        while (SDL_PollEvent(&e))
            Read(e);
        _isReading = false;
        _fault?.Throw();
    }

    void Read(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Add(InputEvent.PointerMove(ToPixels(e.motion.x, e.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when SDL_GetMouseState(null, null) == 0:
                Input.Add(InputEvent.PointerMove(-Vector2.One)); // nothing stays lit
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when _knowsWhenClicked && _debouncer.IsBounce(e.button.button, e.button.down, TimeSpan.FromMicroseconds(e.button.timestamp / 1000)):
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                Input.Add(InputEvent.PointerDown(ToPixels(e.button.x, e.button.y), e.button.button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                Input.Add(InputEvent.PointerUp(ToPixels(e.button.x, e.button.y), e.button.button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Add(InputEvent.Roll(ToPixels(e.wheel.mouse_x, e.wheel.mouse_y), new Vector2(e.wheel.x, e.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Input.Add(InputEvent.KeyDown(Keys.From(e.key.key), ToModifiers(e.key.mod)) with { IsRepeated = e.key.repeat });
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                Input.Add(InputEvent.KeyUp(Keys.From(e.key.key), ToModifiers(e.key.mod)));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Add(InputEvent.Typed(e.text.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Add(new InputEvent(InputKind.Composing) { Text = e.edit.GetText() ?? "" });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Size = ReadSize();
                Input.Add(InputEvent.Resized(Size.Width, Size.Height));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                HasFocus = true;
                Input.Add(new InputEvent(InputKind.FocusGained));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                HasFocus = false;
                Input.Add(new InputEvent(InputKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN or SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED:
                IsHidden = true;
                Input.Add(new InputEvent(InputKind.Hidden));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                IsHidden = false;
                Exposures++;
                Input.Add(new InputEvent(InputKind.Shown));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT:
                IsClosed = true;
                Input.Add(new InputEvent(InputKind.CloseRequested));
                break;
        }
    }

    /// <summary>Turns the system's points into pixels, of which a dense screen has more.</summary>
    Vector2 ToPixels(float x, float y) => new Vector2(x, y) * SDL_GetWindowPixelDensity(_window);

    static KeyModifiers ToModifiers(SDL_Keymod pressed)
    {
        var modifiers = KeyModifiers.None;
        if ((pressed & SDL_Keymod.SDL_KMOD_SHIFT) != 0)
            modifiers |= KeyModifiers.Shift;
        if ((pressed & (OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL)) != 0)
            modifiers |= KeyModifiers.Command;
        if ((pressed & SDL_Keymod.SDL_KMOD_ALT) != 0)
            modifiers |= KeyModifiers.Alt;
        return modifiers;
    }
}
