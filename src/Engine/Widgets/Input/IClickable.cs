namespace Orvo.Engine;

/// <summary>A component that hears of clicks: the pointer was pressed and released on it, without a drag.</summary>
public interface IClickable
{
    void OnClick(Pointer pointer);
}
