namespace Orvo.Settings;

using Orvo.Apps;

/// <summary>Lets the player choose one of the day's hours.</summary>
public sealed class SettingTimeSelector : Component
{
    /// <summary>The object that holds the buttons.</summary>
    public SceneObject rectTransformParent = null!;

    /// <summary>The button of which the others are copies.</summary>
    public Button element = null!;

    /// <summary>The button for the hour that holds now.</summary>
    public Button chosenElement = null!;

    public Dialog Dialog { get; private set; } = null!;

    /// <param name="elements">The words of each button, and what it does.</param>
    /// <param name="chosen">The index of the hour that holds now.</param>
    public void SetElements((string Label, Action? OnClick)[] elements, int chosen)
    {
        rectTransformParent.DestroyChildren();
        foreach (var (index, (label, onClick)) in elements.Index())
        {
            var item = World.Templates.Copy((index == chosen ? chosenElement : element).Object, rectTransformParent);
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
        chosenElement.Object.IsActive = false;
    }
}
