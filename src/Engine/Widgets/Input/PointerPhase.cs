namespace Orvo.Engine;

/// <summary>The states of a finger, or of the left mouse button, in a step.</summary>
public enum PointerPhase : byte
{
    Up,
    Began,
    Moved,
    Still,
    Ended,
}
