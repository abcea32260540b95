namespace Orvo.Engine;

/// <summary>Sends keys and text to the selected control.</summary>
public partial class Input
{
    SceneObject? _selected;

    /// <summary>The control that was pressed last, as long as it is on the screen.</summary>
    public SceneObject? Selected => _selected is { IsOn: true, IsDestroyed: false } ? _selected : null;

    /// <summary>Raised by Escape, or a phone's back key.</summary>
    public Event Back { get; } = new();

    /// <summary>Raised by keys that no text field wants, unless something lies over the whole screen.</summary>
    public Event<Key> KeyDown { get; } = new();

    /// <summary>Raised by every key, whoever else takes it: for tools round the game.</summary>
    public Event<Key> AnyKeyDown { get; } = new();

    public void Select(SceneObject? item)
    {
        if (!item.Exists)
            item = null;
        if (item == _selected)
            return;
        var before = _selected;
        _selected = item;
        Send<ISelectable>(before, static (item, _) => item.OnDeselected());
        Send<ISelectable>(item, static (item, _) => item.OnSelected());
    }

    /// <summary>Selects nothing, if this was selected: it has left the screen.</summary>
    public void Deselect(SceneObject item)
    {
        if (_selected == item)
            Select(null);
    }

    void TakeKeyOrText(in InputEvent input)
    {
        if (input.Kind == InputKind.KeyDown)
            AnyKeyDown.Raise(input.Key);
        if (!IsOn)
            return;
        if (Selected is { } selected && selected.Get<ITypable>() is { } field && IsReachable(selected))
        {
            if (field.OnInput(input))
                return;
            if (input is { Kind: InputKind.KeyDown, Key: Key.Tab })
                SelectNext(selected, input.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
        }

        if (input is not { Kind: InputKind.KeyDown, IsRepeated: false })
            return;
        if (input.Key == Key.Escape)
            Back.Raise();
        else if (!_search.IsCovered)
            KeyDown.Raise(input.Key);
    }

    /// <summary>Selects the next or previous text field, as far as nothing lies over it.</summary>
    void SelectNext(SceneObject selected, int way)
    {
        var fields = _world.All<ITypable>().OfType<Component>().Where(field => field.IsRunning && IsReachable(field.Object)).ToList();
        int now = fields.FindIndex(field => field.Object == selected);
        Select(fields[(now + way + fields.Count) % fields.Count].Object);
    }

    /// <summary>Whether nothing lies over a thing. It would stop the keys like the pointer.</summary>
    bool IsReachable(SceneObject item)
    {
        var area = item.Above<Canvas>()?.Ground.ToPixels(item) ?? default;
        return At(new Vector2(area.MidX, area.MidY))?.IsWithin(item) == true;
    }
}
