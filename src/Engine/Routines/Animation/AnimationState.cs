namespace Orvo.Engine;

/// <param name="Length">In seconds; 0 stands still.</param>
/// <param name="Events">By their times.</param>
/// <param name="Rules">The first one that is due leads on.</param>
sealed record AnimationState(string Name, float Length, bool Loops, AnimationCurve[] Curves, AnimationEvent[] Events, AnimationRule[] Rules)
{
    /// <summary>The share of the length that a time is. Past the end it goes on growing.</summary>
    public float ProgressAt(double time) => Length > 0 ? (float)(time / Length) : time > 0 ? 1 + (float)time : 0;
}

/// <summary>What one channel does in a state.</summary>
/// <param name="Frames">For sprites: the curve's values are their numbers.</param>
sealed record AnimationCurve(int Channel, Curve Curve, AnimationFrame[]? Frames = null);

/// <summary>A call at a time, in seconds.</summary>
/// <param name="Index">Its number in the file.</param>
readonly record struct AnimationEvent(float At, WrittenCall Call, int Index);

/// <summary>A way on to another state.</summary>
/// <param name="To">The number of the state.</param>
/// <param name="At">From which progress on; null is at once.</param>
/// <param name="Blend">Seconds of cross-fade.</param>
readonly record struct AnimationRule(int To, float? At, float Blend, AnimationCondition[] Conditions);

readonly record struct AnimationCondition(int Parameter, Comparison Comparison, float Value);

enum Comparison : byte
{
    Equal, NotEqual, Less, Greater, LessOrEqual, GreaterOrEqual,
}
