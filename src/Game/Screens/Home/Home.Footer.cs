namespace Orvo.Home;

using Orvo.Controllers.ButtonSetting;
using Orvo.Controllers.Slidable;

/// <summary>Marks on the footer's buttons and on the entries of their menus.</summary>
public partial class Home
{
    /// <summary>The menus of the footer's first buttons.</summary>
    static readonly Controller.MenuType[] FooterMenus = [Controller.MenuType.Explore, Controller.MenuType.Card, Controller.MenuType.Ally];

    static void deserializeFooterNotification(Json reply)
    {
        foreach (var (button, menu, row) in FooterRows(reply["footer_notification"]))
        {
            bool isAnyOn = false;
            foreach (var (label, item) in menu.Notifications.Zip(row.Items))
            {
                if (item.Value is not string text)
                    continue;
                label.text = text;
                isAnyOn |= text.Length > 0;
            }

            button.Notification = isAnyOn;
        }
    }

    static void deserializeFooterWarning(Json reply)
    {
        foreach (var (button, menu, row) in FooterRows(reply["footer_warning"]))
        {
            bool isAnyOn = false;
            foreach (var (sign, item) in menu.Warnings.Zip(row.Items))
            {
                if (item.AsFlag() is not { } isOn)
                    continue;
                sign.Object.IsActive = isOn;
                isAnyOn |= isOn;
            }

            button.Warning = isAnyOn;
        }
    }

    /// <summary>
    /// Removes the marks when the player leaves. Only this screen learns what waits; elsewhere the player collects it, and the
    /// marks would lie.
    /// </summary>
    static void WithdrawFooterMarks()
    {
        if (Controller.Footer is not { } footer || !footer.Exists)
            return;
        foreach (var (button, type) in footer.ButtonSettings.Zip(FooterMenus))
        {
            button.Notification = false;
            button.Warning = false;
            if (Controller.GetMenu(type) is not { } menu)
                continue;
            foreach (var label in menu.Notifications)
                label.text = "";
            foreach (var sign in menu.Warnings)
                sign.Object.IsActive = false;
        }
    }

    /// <summary>Finds each button with its menu, and the server's values for the menu's entries.</summary>
    static IEnumerable<(ButtonSettingBase Button, SlidableMenu Menu, Json Row)> FooterRows(Json rows)
    {
        if (rows.Count < FooterMenus.Length || Controller.Footer is not { } footer)
            yield break;
        foreach (var (button, type, row) in footer.ButtonSettings.Zip(FooterMenus, rows.Items))
        {
            if (row.IsList && Controller.GetMenu(type) is { } menu)
                yield return (button, menu, row);
        }
    }
}
