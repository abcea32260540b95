namespace Orvo.Quest;

/// <summary>One cell of an attack's pattern, in steps forward and sideways. Its bias is not read: the side's table decides that.</summary>
public readonly record struct AttackRangeParam(int Line, int Row, float Bias = 1);
