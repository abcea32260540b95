namespace Orvo.Home;

using Orvo.Controllers.ButtonSetting;
using Orvo.Controllers.Slidable;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Shell;

/// <summary>Marks on the footer's buttons and on the entries of their menus.</summary>
public partial class Home
{
    /// <summary>The menus of the footer's first buttons.</summary>
    static readonly Controller.MenuType[] FooterMenus = [Controller.MenuType.Explore, Controller.MenuType.Card, Controller.MenuType.Ally];

    static void deserializeFooterNotification(Json reply) =>
        Mark(reply["footer_notification"], static menu => menu.Notifications, static (button, isOn) => button.Notification = isOn, static (label, item) =>
        {
            if (item.Value is not string text)
                return false;
            label.text = text;
            return text.Length > 0;
        });

    static void deserializeFooterWarning(Json reply) =>
        Mark(reply["footer_warning"], static menu => menu.Warnings, static (button, isOn) => button.Warning = isOn, static (sign, item) =>
        {
            try
            {
                return sign.Object.IsActive = item.ToFlag();
            }
            catch (FormatException)
            {
                return false; // it stays as it was
            }
        });

    /// <param name="set">Sets one mark, and tells whether it is to be seen.</param>
    static void Mark(
        Json rows, Func<SlidableMenu, IReadOnlyList<Text>> marks, Action<ButtonSettingBase, bool> setButton, Func<Text, Json, bool> set)
    {
        if (rows.Value is not List<object?> || rows.Count < FooterMenus.Length || Controller.Footer is not { } footer)
            return;
        for (int i = 0; i < Math.Min(FooterMenus.Length, footer.ButtonSettings.Count); i++)
        {
            if (rows[i].Value is not List<object?> || Controller.GetMenu(FooterMenus[i]) is not { } menu)
                continue;
            bool isAnyOn = false;
            foreach (var (mark, item) in marks(menu).Zip(rows[i].Items))
                isAnyOn |= set(mark, item);
            setButton(footer.ButtonSettings[i], isAnyOn);
        }
    }
}
