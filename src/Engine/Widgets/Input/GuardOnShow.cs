namespace Orvo.Engine;

/// <summary>Keeps presses for a moment from something that an animation shows.</summary>
public sealed class GuardOnShow : Component
{
    protected internal override void OnEnabled() => World.The<Input>().Guard(Object);
}
