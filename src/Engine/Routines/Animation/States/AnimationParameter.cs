namespace Orvo.Engine;

/// <summary>A value that code sets and rules ask for.</summary>
readonly record struct AnimationParameter(int Index, float Start, bool IsTrigger);
