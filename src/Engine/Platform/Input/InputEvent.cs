namespace Orvo.Engine;

/// <summary>A thing that the player or the system did. Positions are real pixels from the window's top left corner.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>The place of the pointer, or for <see cref="InputKind.Resized"/> the new size.</summary>
    public Vector2 Position { get; init; }

    /// <summary>The lines by which the wheel turned; up and right are positive.</summary>
    public Vector2 Wheel { get; init; }

    /// <summary>The number of the mouse button: 1 is the left one, and a finger.</summary>
    public int Button { get; init; }

    public Key Key { get; init; }

    public KeyModifiers Modifiers { get; init; }

    /// <summary>Whether the key was held down so long that it repeats itself.</summary>
    public bool IsRepeated { get; init; }

    public string Text { get; init; } = "";

    public bool IsPress => Kind is InputKind.PointerDown or InputKind.KeyDown;

    public bool IsRelease => Kind is InputKind.PointerUp or InputKind.KeyUp;

    public static InputEvent PointerDown(Vector2 at, int button = 1) => new(InputKind.PointerDown) { Position = at, Button = button };

    public static InputEvent PointerMove(Vector2 to) => new(InputKind.PointerMove) { Position = to };

    public static InputEvent PointerUp(Vector2 at, int button = 1) => new(InputKind.PointerUp) { Position = at, Button = button };

    public static InputEvent Roll(Vector2 at, Vector2 lines) => new(InputKind.Wheel) { Position = at, Wheel = lines };

    public static InputEvent KeyDown(Key key, KeyModifiers modifiers = default) => new(InputKind.KeyDown) { Key = key, Modifiers = modifiers };

    public static InputEvent KeyUp(Key key, KeyModifiers modifiers = default) => new(InputKind.KeyUp) { Key = key, Modifiers = modifiers };

    public static InputEvent Typed(string text) => new(InputKind.Text) { Text = text };

    public static InputEvent Resized(int width, int height) => new(InputKind.Resized) { Position = new Vector2(width, height) };
}
