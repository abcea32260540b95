namespace Orvo.Controllers.ButtonSetting;

using Orvo.Engine;

/// <summary>A button of the bars and menus, with the marks that it can carry.</summary>
public abstract class ButtonSettingBase : Component
{
    /// <summary>The light that lies over the button.</summary>
    public Image? selected;

    /// <summary>Something new waits behind it.</summary>
    public bool Notification { get; set; }

    /// <summary>Something is wrong behind it.</summary>
    public bool Warning { get; set; }

    public bool IsSelected { get; protected set; }

    public Button Button => Object.Get<Button>()!;

    protected void Select(bool isSelected) => IsSelected = isSelected;
}
