namespace Orvo.Tween.Utility;

public enum TweenConditionType
{
    Equals,
    NotEqual,
    Less,
    Greater,
    LessOrEqual,
    GreaterOrEqual,
}

/// <summary>Compares the variable <c>key</c> with a value of the template, and runs one of two lists.</summary>
public abstract class TweenUtility_CheckVariableBase<T> : TweenActionBase
{
    public TweenConditionType condition;
    public T? rightHandSide;
    public List<TweenInvokation> onMatched = [], onUnmatched = [];

    /// <summary>The value of the variable now.</summary>
    protected abstract T leftHandSide { get; }

    public override void Invoke()
    {
        int order = Compare(leftHandSide, rightHandSide);
        bool? holds = condition switch
        {
            TweenConditionType.Equals => order == 0,
            TweenConditionType.NotEqual => order != 0,
            TweenConditionType.Less => order < 0,
            TweenConditionType.Greater => order > 0,
            TweenConditionType.LessOrEqual => order <= 0,
            TweenConditionType.GreaterOrEqual => order >= 0,
            _ => null,
        };
        if (holds is { } isMatched)
            TweenInvokation.InvokeAll(isMatched ? onMatched : onUnmatched);
    }

    protected virtual int Compare(T left, T? right) => Comparer<T>.Default.Compare(left, right);
}

public sealed class TweenUtility_CheckBool : TweenUtility_CheckVariableBase<bool>
{
    protected override bool leftHandSide => manager.GetBool(key);
}

public sealed class TweenUtility_CheckInt : TweenUtility_CheckVariableBase<int>
{
    protected override int leftHandSide => manager.GetInt(key);
}

public sealed class TweenUtility_CheckFloat : TweenUtility_CheckVariableBase<float>
{
    protected override float leftHandSide => manager.GetFloat(key);
}

public sealed class TweenUtility_CheckString : TweenUtility_CheckVariableBase<string>
{
    protected override string leftHandSide => manager.GetString(key, asEmptyOnFailToLoad: true)!;

    protected override int Compare(string left, string? right) => string.CompareOrdinal(left, right);
}
