namespace Orvo.Core;

/// <summary>The field of an <see cref="InputPlugin"/>. Return answers; Escape and a press anywhere else give up.</summary>
public sealed class TextEntry : Component, ISelectable
{
    /// <summary>The field and its buttons: presses there are no reason to give up.</summary>
    public SceneObject area = null!;

    public event Action<string>? OnSubmit, OnCancelled;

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

    void ISelectable.OnDeselected()
    {
        if (!World.The<Input>().Pointer.IsOver(area))
            Cancel();
    }
}
