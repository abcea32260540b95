namespace Orvo.Engine;

readonly record struct AnimationParameter(int Index, float Start, bool IsTrigger);
