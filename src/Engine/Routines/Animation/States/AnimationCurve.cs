namespace Orvo.Engine;

/// <summary>The course of one channel in a state.</summary>
/// <param name="Frames">The pictures of a sprite. The curve's values are their numbers.</param>
sealed record AnimationCurve(int Channel, Curve Curve, AnimationFrame[]? Frames = null);
