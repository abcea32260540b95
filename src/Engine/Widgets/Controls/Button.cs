namespace Orvo.Engine;

/// <summary>Does something when it is clicked. It draws nothing itself: the <see cref="Image"/> and <see cref="Text"/> of its template do.</summary>
public sealed class Button : Control, IClickable
{
    /// <summary>Whether the button stands in for a text field, which it opens. Then the pointer over it is the text cursor.</summary>
    public bool opensField;

    public readonly Event onClick = new();

    protected override Cursor Cursor => opensField ? Cursor.Text : Cursor.Hand;

    /// <summary>Does what a click of the player does.</summary>
    [Callable]
    public void Click()
    {
        if (!IsRunning || !IsInteractable)
            return;
        PlaySound();
        onClick.Raise();
    }

    void IClickable.OnClick(Pointer pointer) => Click();
}
