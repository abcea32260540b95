namespace Orvo.Engine;

/// <summary>A component that hears when something is dragged over the <see cref="Area"/> on its object.</summary>
public interface IOverlapped
{
    void OnEntered(Finger finger);

    /// <summary>Called when the finger leaves, and when it or the area is switched off.</summary>
    void OnLeft(Finger finger);
}
