namespace Orvo.Engine;

/// <summary>What one channel does in a state.</summary>
/// <param name="Frames">For sprites: the curve's values are their numbers.</param>
sealed record AnimationCurve(int Channel, Curve Curve, AnimationFrame[]? Frames = null);
