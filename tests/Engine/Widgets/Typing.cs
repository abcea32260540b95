namespace Orvo.Engine.Tests;

/// <summary>
/// Chooses the text field beside it whenever that comes, and presses keys there: "End Shift+Left". An input method shapes what follows
/// a "~".
/// </summary>
public sealed class Typing : Component
{
    public string keys = "";

    protected internal override void OnEnabled()
    {
        var field = Object.Get<InputField>()!;
        ((ISelectable)field).OnSelected();
        foreach (string key in keys.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (key[0] == '~')
            {
                ((ITypable)field).OnInput(new InputEvent(InputKind.Composing) { Text = key[1..] });
                continue;
            }

            var modifiers = key.StartsWith("Shift+", StringComparison.Ordinal) ? KeyModifiers.Shift : default;
            ((ITypable)field).OnInput(InputEvent.KeyDown(Enum.Parse<Key>(key.Split('+')[^1]), modifiers));
        }
    }
}
