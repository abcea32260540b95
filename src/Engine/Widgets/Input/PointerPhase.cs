namespace Orvo.Engine;

/// <summary>What a finger, or the left mouse button, does in this step.</summary>
public enum PointerPhase : byte
{
    Up,
    Began,
    Moved,
    Still,
    Ended,
}
