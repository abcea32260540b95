namespace Orvo.Settings;

using Orvo.Apps;

/// <summary>Lets the player choose one of the day's hours.</summary>
public sealed class SettingTimeSelector : Component
{
    /// <summary>Holds the buttons.</summary>
    public SceneObject rectTransformParent = null!;

    /// <summary>They are copies of it.</summary>
    public Button element = null!;

    public Dialog Dialog { get; private set; } = null!;

    /// <param name="elements">What each button says and does.</param>
    public void SetElements((string Label, Action? OnClick)[] elements)
    {
        rectTransformParent.DestroyChildren();
        foreach (var (label, onClick) in elements)
        {
            var item = World.Templates.Copy(element.Object, rectTransformParent);
            item.IsActive = true;
            item.Find<Text>()!.text = label;
            if (onClick != null)
                item.Get<Button>()!.onClick.Add(onClick);
        }
    }

    protected override void OnCreated()
    {
        Dialog = Object.Get<Dialog>()!;
        element.Object.IsActive = false;
    }
}
