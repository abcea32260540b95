namespace Orvo.Apps;

using System.Globalization;
using Orvo.Core;
using Orvo.Engine;

/// <summary>Notifications that the device shows by itself later.</summary>
public partial class CustomSchemeEventHandler
{
    public static partial class ORVOMessage
    {
        /// <summary>How <c>[{message:ready,sec:[60,120]}]</c> becomes JSON, step by step.</summary>
        static readonly (string Old, string New)[] Quoting =
        [
            ("{", "{\""), (":", "\":\""), (",", "\",\""), ("[", "[\""), ("]", "\"]"),
            ("[\"{", "[{"), ("}\"]", "}]"), ("\"[", "["), ("\"{\"", "{\""), ("}\"", "}"),
        ];

        static NotificationsPlugin Notifications => NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>();

        public static void LocalpushRegist(CustomScheme.Arguments arguments) =>
            Notifications.RegisterLocalNotification(arguments.NeedNumber("id"), arguments.NeedNumber("sec"), arguments.Get("message") ?? "");

        public static void LocalpushRemove(CustomScheme.Arguments arguments) => Notifications.RemoveLocalNotification(arguments.NeedNumber("id"));

        public static void LocalpushRemoveAll(CustomScheme.Arguments arguments) => Notifications.RemoveAllLocalNotification();

        /// <summary>Their numbers begin at 0 with each message.</summary>
        public static void LocalpushRegistAll(CustomScheme.Arguments arguments)
        {
            string? array = arguments.Get("array");
            Note($"LocalpushRegistAll Called {array}");
            if (array is null or "" or "[]" || !Json.TryRead(Quoted(array), out var list))
                return;
            int id = 0;
            foreach (var entry in list.Items)
            {
                if (entry["message"].Value is not string message)
                    continue;
                foreach (var time in entry["sec"].Items)
                {
                    int sec = ToWhole(time);
                    Notifications.RegisterLocalNotification(id, sec, message);
                    Note($"LocalpushRegistAll LocalPushRegist {id}, {sec}, {message}");
                    id++;
                }
            }
        }

        /// <summary>Pages may leave the quotation marks out.</summary>
        static string Quoted(string text) =>
            text.Contains('"') ? text : Quoting.Aggregate(text, static (text, step) => text.Replace(step.Old, step.New, StringComparison.Ordinal));

        static int ToWhole(Json value) => value.Value switch
        {
            long or double when value.Number is > int.MinValue - 0.5 and < int.MaxValue + 0.5 => (int)Math.Round(value.Number.Value),
            string text when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) => number,
            _ => throw new FormatException($"'{value.Text}' is no number of seconds"),
        };
    }
}
