namespace Orvo.Engine;

/// <summary>A condition of a rule for one parameter, such as "rarity >= 4".</summary>
readonly record struct AnimationCondition(int Parameter, Comparison Comparison, float Value)
{
    public bool HoldsFor(float now) => Comparison switch
    {
        Comparison.Equal => now == Value,
        Comparison.NotEqual => now != Value,
        Comparison.Less => now < Value,
        Comparison.Greater => now > Value,
        Comparison.LessOrEqual => now <= Value,
        _ => now >= Value,
    };
}
