namespace Orvo.Engine;

/// <summary>A <c>state</c> of a states file.</summary>
/// <param name="Length">In seconds; 0 stands still.</param>
/// <param name="IsCalm">Changes only with <see cref="Clock.IsBeat"/>.</param>
/// <param name="Events">By their times.</param>
/// <param name="Rules">The first one that is due leads on.</param>
sealed record AnimationState(string Name, float Length, bool Loops, bool IsCalm, AnimationCurve[] Curves, AnimationEvent[] Events, AnimationRule[] Rules)
{
    /// <summary>The share of the length that a time is. Past the end it goes on growing.</summary>
    public float ProgressAt(double time) => Length > 0 ? (float)(time / Length) : time > 0 ? 1 + (float)time : 0;
}
