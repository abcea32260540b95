/*
 * Replaces the local notifications with those from the reply; an unreadable list leaves the
 * earlier ones in place, an empty one removes them.
 */
namespace Orvo.Home;

/// <summary>Sets the reminders that come later, when the player may be elsewhere.</summary>
public partial class Home
{
    void deserializeLocalNotification(Json reply)
    {
        if (!Reminders.TryRead(reply["local_notification"].ToText(), out var list) || !list.IsList)
            return;
        var notifications = NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>();
        notifications.RemoveAllLocalNotification();
        int id = 0;
        foreach (var entry in list.Items)
        {
            if (entry["message"].Value is not string message)
                continue;
            // One count runs through all entries, so two messages with two times each get 0 to 3.
            foreach (var sec in entry["sec"].Items)
                Try("sec", () => notifications.RegisterLocalNotification(id++, sec.ToInt(), message));
        }
    }
}
