namespace Orvo.Engine;

/// <summary>
/// Turns what the player does into calls of the components concerned. Events go to the topmost graphic under the pointer
/// and from there outwards, to the nearest object that answers them.
/// </summary>
public sealed partial class Input
{
    readonly World _world = World.Current;
    readonly Display _display = World.The<Display>();
    readonly PointerSearch _search;

    public Input()
    {
        _search = new PointerSearch(_world);
        Pointer = new Pointer(_search);
        _world.Beginning += Step;
    }

    /// <summary>Whether controls hear of the player. When it is switched off, a press or drag under way is given up.</summary>
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            if (!value)
                CancelPress();
        }
    } = true;

    public Pointer Pointer { get; }

    /// <summary>Finds the topmost graphic at a pixel of the window.</summary>
    public SceneObject? At(Vector2 pixel) => _search.Find(pixel);

    void Step()
    {
        Pointer.BeginStep();
        EndGuards();
        foreach (ref readonly var input in _display.Desktop.Input.TakeStep())
        {
            try
            {
                Take(input);
            }
            catch (Exception e)
            {
                _world.Log.Error($"A listener to {input.Kind} failed", e); // the events behind it still count
            }
        }

        KeepHovering();
    }

    void Take(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.PointerDown or InputKind.PointerMove or InputKind.PointerUp or InputKind.Wheel:
                MoveTo(input.Position);
                if (input.Kind == InputKind.Wheel)
                    Roll(input.Wheel);
                else if (input is { Kind: InputKind.PointerDown, Button: 1 })
                    Press();
                else if (input is { Kind: InputKind.PointerUp, Button: 1 })
                    Release();
                break;
            case InputKind.KeyDown or InputKind.Text or InputKind.Composing:
                TakeKeyOrText(input);
                break;
            case InputKind.FocusLost or InputKind.Hidden:
                CancelPress();
                break;
        }
    }

    /// <summary>Calls all components on an object that answer this kind of event.</summary>
    void Send<T>(SceneObject? item, Action<T, Pointer> call) where T : class
    {
        if (!item.Exists)
            return;
        for (int i = 0; i < item.Components.Count; i++)
        {
            var component = item.Components[i];
            if (component is not T handler || !component.IsRunning)
                continue;
            try
            {
                call(handler, Pointer);
            }
            catch (Exception e)
            {
                _world.Report(component, e);
            }
        }
    }

    /// <summary>Finds the object that answers this kind of event: this one, or the nearest round it.</summary>
    static SceneObject? Nearest<T>(SceneObject? item) where T : class
    {
        for (; item != null; item = item.Parent)
        {
            for (int i = 0; i < item.Components.Count; i++)
            {
                if (item.Components[i] is T and Component { IsRunning: true })
                    return item;
            }
        }

        return null;
    }
}
