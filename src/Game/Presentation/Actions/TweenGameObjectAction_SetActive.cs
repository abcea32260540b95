namespace Orvo.Tween.GameObjectAction;

/// <summary>Switches its own object on or off, as the variable <c>key</c> says.</summary>
public sealed class TweenGameObjectAction_SetActive : TweenGameObjectAction
{
    public override void Invoke() => Object.IsActive = manager.GetBool(key);
}
