namespace Orvo.Engine;

/// <summary>A call at a time, in seconds.</summary>
/// <param name="Index">Its number in the file.</param>
readonly record struct AnimationEvent(float At, WrittenCall Call, int Index);
