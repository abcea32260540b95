namespace Orvo.Engine;

/// <summary>The ways in which a movement begins and ends: "in" starts gently, "out" ends gently, "back" swings a little too far.</summary>
public enum Ease : byte
{
    Linear,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    BackIn, BackOut, BackInOut,

    /// <summary>The value stays until the end, then jumps.</summary>
    Step,
}
