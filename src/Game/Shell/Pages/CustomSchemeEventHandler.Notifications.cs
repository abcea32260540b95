namespace Orvo.Apps;

/// <summary>Handles notifications that the device shows by itself later.</summary>
public partial class CustomSchemeEventHandler
{
    public static partial class ORVOMessage
    {
        static NotificationsPlugin Notifications => NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>();

        public static void LocalpushRegist(CustomScheme.Arguments arguments) =>
            Notifications.RegisterLocalNotification(arguments.NeedNumber("id"), arguments.NeedNumber("sec"), arguments.Get("message") ?? "");

        public static void LocalpushRemove(CustomScheme.Arguments arguments) => Notifications.RemoveLocalNotification(arguments.NeedNumber("id"));

        public static void LocalpushRemoveAll(CustomScheme.Arguments arguments) => Notifications.RemoveAllLocalNotification();

        /// <summary>Adds several notifications. Their numbers begin at 0 with each message.</summary>
        public static void LocalpushRegistAll(CustomScheme.Arguments arguments)
        {
            string? array = arguments.Get("array");
            Note($"LocalpushRegistAll Called {array}");
            if (array is null or "" or "[]" || !Reminders.TryRead(array, out var list))
                return;
            int id = 0;
            foreach (var entry in list.Items)
            {
                if (entry["message"].Value is not string message)
                    continue;
                foreach (var time in entry["sec"].Items)
                {
                    int sec = time.ToInt();
                    Notifications.RegisterLocalNotification(id, sec, message);
                    Note($"LocalpushRegistAll LocalPushRegist {id}, {sec}, {message}");
                    id++;
                }
            }
        }
    }
}
