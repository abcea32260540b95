namespace Orvo.Engine;

/// <summary>The selected control, and keys.</summary>
public partial class Input
{
    /// <summary>The control that was pressed last.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>Escape, or a phone's back key.</summary>
    public Event Back { get; } = new();

    /// <summary>Keys that no text field wants. Nothing comes while something lies over the whole screen.</summary>
    public Event<Key> KeyDown { get; } = new();

    public void Select(SceneObject? item)
    {
        if (!item.Exists)
            item = null;
        if (item == Selected)
            return;
        var before = Selected;
        Selected = item;
        Send<ISelectable>(before, static (item, _) => item.OnDeselected());
        Send<ISelectable>(item, static (item, _) => item.OnSelected());
    }

    void Type(in InputEvent input)
    {
        if (!IsOn)
            return;
        if (Selected.Exists && Selected.IsOn && Selected.Get<ITypable>()?.OnInput(input) == true)
            return;
        if (input is not { Kind: InputKind.KeyDown, IsRepeated: false })
            return;
        if (input.Key == Key.Escape)
            Back.Raise();
        else if (!_search.IsCovered)
            KeyDown.Raise(input.Key);
    }
}
