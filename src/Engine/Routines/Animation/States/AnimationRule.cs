namespace Orvo.Engine;

/// <summary>A way on to another state.</summary>
/// <param name="To">The number of the state.</param>
/// <param name="At">The progress of the state from which the rule holds. Null is at once.</param>
/// <param name="Blend">The seconds of cross-fade.</param>
readonly record struct AnimationRule(int To, float? At, float Blend, AnimationCondition[] Conditions);
