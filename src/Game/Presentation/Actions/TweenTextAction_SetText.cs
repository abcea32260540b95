namespace Orvo.Tween.TextAction;

/// <summary>Shows the variable <c>key</c> in the text beside it.</summary>
public sealed class TweenTextAction_SetText : TweenTextAction
{
    public override void Invoke() => cachedMainComponent?.text = manager.GetString(key, asEmptyOnFailToLoad: true)!;
}
