namespace Orvo.Engine;

/// <summary>A <c>state</c> of a states file.</summary>
/// <param name="Length">The length in seconds. A state of length 0 stands still.</param>
/// <param name="IsCalm">The state changes only with <see cref="Clock.IsBeat"/>.</param>
/// <param name="Events">The events in the order of their times.</param>
/// <param name="Rules">The ways on to other states. The first one that is due is taken.</param>
sealed record AnimationState(string Name, float Length, bool Loops, bool IsCalm, AnimationCurve[] Curves, AnimationEvent[] Events, AnimationRule[] Rules)
{
    /// <summary>Turns a time into a share of the length. Past the end it goes on growing.</summary>
    public float ProgressAt(double time) => Length > 0 ? (float)(time / Length) : time > 0 ? 1 + (float)time : 0;
}
