namespace Orvo.Engine;

/// <summary>The kinds of <see cref="InputEvent"/>.</summary>
public enum InputKind : byte
{
    PointerDown, PointerMove, PointerUp, Wheel,
    KeyDown, KeyUp,

    /// <summary>Text that was typed and is final.</summary>
    Text,

    /// <summary>Text that an input method still shapes; empty when it is done or given up.</summary>
    Composing,
    Resized, FocusGained, FocusLost,

    /// <summary>The window is minimised or covered as a whole: nothing needs to be drawn.</summary>
    Hidden,
    Shown,
    CloseRequested,
}
