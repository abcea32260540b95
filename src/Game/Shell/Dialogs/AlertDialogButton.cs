namespace Orvo.Apps;

/// <summary>One of the three answers of an <see cref="AlertDialog"/>, and what it is set to.</summary>
public sealed class AlertDialogButton : Component
{
    [At("Label")]
    public Text label = null!;

    public AlertDialog.ButtonSettings Settings { get; private set; } = new(enabled: false);

    public bool IsShown => Object.IsActive;

    /// <summary>The least width that its label needs; 0 when it is not shown.</summary>
    public float Width => IsShown ? label.PreferredWidth * label.fit - label.Object.Box!.SizeDelta.X : 0;

    /// <summary>The pictures and the colour of the label, which are gold or plain.</summary>
    public (Picture? Sprite, Picture? Pressed, Color Label) Look
    {
        get => (Image.sprite, Button.pressed, label.color);
        set
        {
            Image.sprite = value.Sprite;
            Button.pressed = value.Pressed;
            label.color = value.Label;
        }
    }

    Button Button => Object.Get<Button>()!;

    Image Image => Object.Get<Image>()!;

    /// <param name="click">Called at each click, instead of what the last settings wanted.</param>
    internal void Set(AlertDialog.ButtonSettings settings, Action click)
    {
        Settings = settings;
        Object.IsActive = settings.Enabled;
        Button.onClick.Clear();
        Button.onClick.Add(click);
        label.text = settings.Label;
        if (settings.Color is { } color)
            Image.color = color;
    }
}
