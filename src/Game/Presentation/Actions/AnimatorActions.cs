namespace Orvo.Tween.AnimatorAction;

// Each copies the variable "key" into the animator's parameter of the same name.

public sealed class TweenAnimatorAction_SetBool : TweenAnimatorAction
{
    public override void Invoke() => cachedMainComponent?.Set(key, manager.GetBool(key));
}

public sealed class TweenAnimatorAction_SetInt : TweenAnimatorAction
{
    public override void Invoke() => cachedMainComponent?.Set(key, manager.GetInt(key));
}

public sealed class TweenAnimatorAction_SetFloat : TweenAnimatorAction
{
    public override void Invoke() => cachedMainComponent?.Set(key, manager.GetFloat(key));
}
