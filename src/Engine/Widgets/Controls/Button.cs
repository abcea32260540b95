namespace Orvo.Engine;

/// <summary>Does something when it is clicked. It draws nothing itself: the <see cref="Image"/> and <see cref="Text"/> of its template do.</summary>
public sealed class Button : Control, IClickable
{
    /// <summary>It stands in for a text field, which it opens: the pointer is the text cursor over it.</summary>
    public bool opensField;

    public readonly Event onClick = new();

    protected override Cursor Cursor => opensField ? Cursor.Text : Cursor.Hand;

    /// <summary>As if the player had clicked it.</summary>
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
