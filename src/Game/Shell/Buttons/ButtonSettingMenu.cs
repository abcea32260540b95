namespace Orvo.Controllers.ButtonSetting;

/// <summary>A button that opens a menu. It is chosen while that is open.</summary>
public sealed class ButtonSettingMenu : ButtonSettingBase
{
    public Controller.MenuType matchingMenu;

    public Controller.MenuType MatchingMenu => matchingMenu;

    public static void OnMenuChanged(Controller.MenuType menu)
    {
        foreach (var button in World.Current.All<ButtonSettingMenu>())
            button.Select(button.matchingMenu == menu);
    }

    public static void ResetAll() => OnMenuChanged(Controller.MenuType.Deactive);
}
