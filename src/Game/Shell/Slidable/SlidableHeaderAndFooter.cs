namespace Orvo.Controllers.Slidable;

using Orvo.Controllers.ButtonSetting;

/// <summary>The bar at the top or the bottom.</summary>
public class SlidableHeaderAndFooter : SlidableDrawer
{
    public ButtonSettingBase[] buttonSettings = [];

    /// <summary>The buttons. In the footer they are 0 Explore, 1 Card, 2 Ally, 3 chat.</summary>
    public IReadOnlyList<ButtonSettingBase> ButtonSettings => buttonSettings;

    public float Height => Object.Box!.Height;

    public override void Open()
    {
        base.Open();
        EnableButtons();
    }

    public override void OpenImmediately()
    {
        base.OpenImmediately();
        EnableButtons();
    }

    public override void Close()
    {
        base.Close();
        EnableButtons();
    }

    public override void CloseImmediately()
    {
        base.CloseImmediately();
        EnableButtons();
    }

    /// <param name="ignoreIdx">The number of the button that stays as it is; -1 for none.</param>
    public void SetButtonsInteractive(bool interactable, int ignoreIdx = -1)
    {
        bool wasSelected = false;
        for (int i = 0; i < buttonSettings.Length; i++)
        {
            if (i == ignoreIdx)
                continue;
            wasSelected |= buttonSettings[i].IsSelected;
            buttonSettings[i].Button.interactable = interactable;
        }

        if (wasSelected)
            Controller.SetMenu(Controller.MenuType.Deactive);
    }

    /// <summary>Tells the shell, which decides for both bars at once, and for the content between them.</summary>
    protected override void Arrive() => Controller.RestBars(spread: State == StateType.Closing);

    void EnableButtons()
    {
        foreach (var setting in buttonSettings)
            setting.Button.enabled = true;
    }
}
