namespace Orvo.Core;

/// <summary>Asks the player for a text, in a field over the screen. There is one for each question, and it ends with his answer.</summary>
public sealed class InputPlugin : Component
{
    const string Field = "Prefab/Common/TextInput";

    TextEntry? _input;

    public event Action<string>? OnSubmit, OnCancelled;

    public string name => $"InputPlugin({Object.Id})";

    /// <param name="inputType">The characters that it takes: a <see cref="TextFilter"/>.</param>
    /// <param name="autoCorrect">Makes no difference: the player's own input method decides.</param>
    /// <param name="hint">The words that the field shows while it is empty.</param>
    public void Create(string text, int inputType, bool autoCorrect, bool multiline, bool password, string hint)
    {
        _input.Live?.Object.Destroy();
        _input = World.Templates.Copy(Field, Object).Find<TextEntry>()!;
        _input.Begin(text, (TextFilter)inputType, multiline, password, hint);
        _input.OnSubmit += OnSubmitCall;
        _input.OnCancelled += OnCancelledCall;
    }

    /// <summary>Ends the question as if the player had given up.</summary>
    public void Cancel() => _input.Live?.Cancel();

    public void OnSubmitCall(string text)
    {
        OnSubmit?.Invoke(text);
        Object.Destroy();
    }

    public void OnCancelledCall(string text)
    {
        OnCancelled?.Invoke(text);
        Object.Destroy();
    }

    protected override void OnCreated()
    {
        Object.Name = name;
        Object.IsKept = true;
        World.The<Application>().Paused += Leave;
    }

    protected override void OnDestroyed() => World.The<Application>().Paused -= Leave;

    /// <summary>Gives up when the window is minimised. What was typed is kept, also what an input method still shapes.</summary>
    void Leave()
    {
        if (_input.Exists)
            World.The<Input>().Deselect(_input.Object);
        Cancel();
    }
}
