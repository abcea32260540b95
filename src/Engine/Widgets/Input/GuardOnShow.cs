namespace Orvo.Engine;

/// <summary>Keeps presses from its object for a moment when that is shown, as by an animation.</summary>
public sealed class GuardOnShow : Component
{
    protected internal override void OnEnabled() => World.The<Input>().Guard(Object);
}
