namespace Orvo.Engine;

/// <summary>A control. The one that was pressed last stays selected until the player presses somewhere else.</summary>
public interface ISelectable
{
    /// <summary>What the mouse pointer looks like over it.</summary>
    Cursor Cursor => Cursor.Hand;

    void OnSelected()
    {
    }

    void OnDeselected()
    {
    }
}
