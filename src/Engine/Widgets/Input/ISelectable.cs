namespace Orvo.Engine;

/// <summary>A control that can be selected. The one that was pressed last stays so until the player presses somewhere else.</summary>
public interface ISelectable
{
    void OnSelected()
    {
    }

    void OnDeselected()
    {
    }
}
