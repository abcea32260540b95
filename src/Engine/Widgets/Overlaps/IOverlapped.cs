namespace Orvo.Engine;

/// <summary>Hears when something is dragged over the <see cref="Area"/> on its object.</summary>
public interface IOverlapped
{
    void OnEntered(Finger finger);

    /// <summary>Also when the area or the finger is switched off.</summary>
    void OnLeft(Finger finger);
}
