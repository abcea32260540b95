namespace Orvo.Engine;

/// <summary>The selected control, and keys.</summary>
public partial class Input
{
    SceneObject? _selected;

    /// <summary>The control that was pressed last, as long as it is on the screen.</summary>
    public SceneObject? Selected => _selected is { IsOn: true, IsDestroyed: false } ? _selected : null;

    /// <summary>Escape, or a phone's back key.</summary>
    public Event Back { get; } = new();

    /// <summary>Keys that no text field wants. Nothing comes while something lies over the whole screen.</summary>
    public Event<Key> KeyDown { get; } = new();

    /// <summary>Every key, whoever else takes it: for tools round the game.</summary>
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

    /// <summary>It has left the screen.</summary>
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

    /// <summary>Text fields take turns, as far as nothing lies over them.</summary>
    void SelectNext(SceneObject selected, int way)
    {
        var fields = _world.All<ITypable>().OfType<Component>().Where(field => field.IsRunning && IsReachable(field.Object)).ToList();
        int now = fields.FindIndex(field => field.Object == selected);
        Select(fields[(now + way + fields.Count) % fields.Count].Object);
    }

    /// <summary>What lies over a thing stops the keys like the pointer.</summary>
    bool IsReachable(SceneObject item)
    {
        var area = item.Above<Canvas>()?.Ground.ToPixels(item) ?? default;
        return At(new Vector2(area.MidX, area.MidY))?.IsWithin(item) == true;
    }
}
