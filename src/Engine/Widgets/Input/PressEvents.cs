namespace Orvo.Engine;

/// <summary>Tells others that something is held down, such as a switch that works only while it is.</summary>
public sealed class PressEvents : Component, IPressable
{
    public readonly Event<Pointer> onDown = new();

    public readonly Event<Pointer> onUp = new();

    void IPressable.OnPointerDown(Pointer pointer) => onDown.Raise(pointer);

    void IPressable.OnPointerUp(Pointer pointer) => onUp.Raise(pointer);
}
