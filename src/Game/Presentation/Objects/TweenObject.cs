namespace Orvo.Tween;

using Orvo.Presentation;

/// <summary>The base of every script in a presentation.</summary>
[TweenDocument]
public abstract class TweenObject : Component
{
    /// <summary>The root behaviour of its presentation. Null when the root has none.</summary>
    public TweenBehaviour? behaviour { get; protected set; }

    /// <summary>The manager, which knows the presentation's variables and pictures.</summary>
    public TweenManager manager => TweenManager.GetInstance();

    protected override void OnEnabled() => behaviour = Object.Root.Get<TweenBehaviour>();
}

/// <summary>A presentation object that does nothing of its own.</summary>
public sealed class TweenVariableApplier : TweenObject;
