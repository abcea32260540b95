namespace Orvo.Tween.Utility;

/// <summary>Stores a value of the template in the variable <c>key</c>.</summary>
public abstract class TweenUtility_SetVariableBase<T> : TweenActionBase
{
    public T? value;
}

public sealed class TweenUtility_SetBool : TweenUtility_SetVariableBase<bool>
{
    public override void Invoke() => manager.SetBool(key, value);
}

public sealed class TweenUtility_SetInt : TweenUtility_SetVariableBase<int>
{
    public override void Invoke() => manager.SetInt(key, value);
}

public sealed class TweenUtility_SetFloat : TweenUtility_SetVariableBase<float>
{
    public override void Invoke() => manager.SetFloat(key, value);
}

public sealed class TweenUtility_SetString : TweenUtility_SetVariableBase<string>
{
    public override void Invoke() => manager.SetString(key, value);
}
