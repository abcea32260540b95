namespace Orvo.Engine;

/// <summary>A call that a state makes at a time, in seconds.</summary>
/// <param name="Index">The number of the event in the file.</param>
readonly record struct AnimationEvent(float At, WrittenCall Call, int Index);
