namespace Orvo.Engine;

readonly record struct AnimationCondition(int Parameter, Comparison Comparison, float Value);
