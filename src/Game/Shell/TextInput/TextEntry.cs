namespace Orvo.Core;

/// <summary>The field of an <see cref="InputPlugin"/>. Return answers; Escape and a press anywhere else give up.</summary>
public sealed class TextEntry : Component, ISelectable, IOverlay
{
    /// <summary>The area with the field and its buttons. Presses there are no reason to give up.</summary>
    public SceneObject area = null!;

    public event Action<string>? OnSubmit, OnCancelled;

    string IOverlay.Caption => nameof(TextEntry);

    bool IOverlay.Cancelable => true;

    InputField Field => Object.Get<InputField>()!;

    public void Begin(string text, TextFilter filter, bool lines, bool password, string hint)
    {
        if (Controller.Footer is { } footer)
            area.Box!.Height = footer.Height;
        var field = Field;
        field.filter = filter;
        field.lines = lines;
        field.password = password;
        field.placeholder = hint;
        field.onSubmit.Add(_ => Submit());
        field.onCancel.Add(Cancel);
        World.The<Input>().Select(Object);
        field.text = text; // after that, the caret stands behind it
    }

    [Callable]
    public void Submit() => OnSubmit?.Invoke(Field.text);

    public void Cancel() => OnCancelled?.Invoke(Field.text);

    /// <summary>Gives up after Escape, which comes here when a press beside the field has taken the keys from it.</summary>
    void IOverlay.GoBack() => Cancel();

    protected override void OnEnabled()
    {
        Controller.ShowPanel(this);
        World.The<Input>().Guard(area); // its buttons lie beside the field
    }

    protected override void OnDisabled() => Controller.HidePanel(this);

    void ISelectable.OnDeselected()
    {
        if (!World.The<Input>().Pointer.IsOver(area))
            Cancel();
    }
}
