namespace Orvo.Tween.Utility;

using Ixtrel;
using Orvo.Apps;

/// <summary>Runs a list of actions.</summary>
public sealed class TweenUtility_InvokeAll : TweenActionBase
{
    public List<TweenInvokation> invokations = [];

    public override void Invoke() => InvokeAll();

    [Callable]
    public void InvokeAll() => TweenInvokation.InvokeAll(invokations);
}

/// <summary>Opens the page, or sends the page message, that stands in the variable <c>key</c>. Presentations end this way.</summary>
public sealed class TweenUtility_LoadUrl : TweenActionBase
{
    public override void Invoke()
    {
        string link = manager.GetString(key, asEmptyOnFailToLoad: true)!;
        if (link.StartsWith("vazidav", StringComparison.Ordinal))
            CustomSchemeEventHandler.Invoke(link);
        else
            Controller.LoadUrl(link);
    }

    [Callable]
    public void LoadUrl(string key)
    {
        this.key = key;
        Invoke();
    }
}

/// <summary>Plays the sound whose label is <c>key</c>.</summary>
public sealed class TweenUtility_PlaySound : TweenActionBase
{
    public override void Invoke() => AudioManager.Play(key, -1);

    [Callable]
    public void PlaySound(string key)
    {
        this.key = key;
        Invoke();
    }
}

/// <summary>Stops the sound whose label is <c>key</c>; without a key, all sounds.</summary>
public sealed class TweenUtility_StopSound : TweenActionBase
{
    public override void Invoke()
    {
        if (string.IsNullOrEmpty(key))
            AudioManager.StopAll(-1);
        else
            AudioManager.StopLabel(key, -1);
    }

    [Callable]
    public void StopSound(string key)
    {
        this.key = key;
        Invoke();
    }
}
