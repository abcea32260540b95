namespace Orvo.Engine;

/// <summary>Hears of clicks: pressed and released on it, without a drag.</summary>
public interface IClickable
{
    void OnClick(Pointer pointer);
}
