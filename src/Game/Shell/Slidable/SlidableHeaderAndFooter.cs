namespace Orvo.Controllers.Slidable;

using Orvo.Controllers.ButtonSetting;

/// <summary>The bar at the top or the bottom.</summary>
public class SlidableHeaderAndFooter : SlidableDrawer
{
    public ButtonSettingBase[] buttonSettings = [];

    /// <summary>In the footer: 0 Explore, 1 Card, 2 Ally, 3 chat.</summary>
    public IReadOnlyList<ButtonSettingBase> ButtonSettings => buttonSettings;

    public float Height => Object.Box!.Height;

    /// <param name="ignoreIdx">The button that stays as it is; -1 for none.</param>
    public void SetButtonsInteractive(bool interactable, int ignoreIdx = -1)
    {
        for (int i = 0; i < buttonSettings.Length; i++)
        {
            if (i != ignoreIdx)
                buttonSettings[i].Button.interactable = interactable;
        }
    }
}
