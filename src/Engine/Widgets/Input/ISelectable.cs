namespace Orvo.Engine;

/// <summary>A control. The one that was pressed last stays selected until the player presses somewhere else.</summary>
public interface ISelectable
{
    void OnSelected()
    {
    }

    void OnDeselected()
    {
    }
}
