namespace Orvo.Home;

using Orvo.Core;
using Orvo.Engine;

/// <summary>Reminders that come later, when the player may be elsewhere.</summary>
public partial class Home
{
    /// <summary>How <c>[{message:Ready,sec:[60,120]}]</c> becomes JSON, step by step.</summary>
    static readonly (string Old, string New)[] Quoting =
    [
        ("{", "{\""), (":", "\":\""), (",", "\",\""), ("[", "[\""), ("]", "\"]"),
        ("[\"{", "[{"), ("}\"]", "}]"), ("\"[", "["), ("\"{\"", "{\""), ("}\"", "}"),
    ];

    void deserializeLocalNotification(Json reply)
    {
        if (!Json.TryRead(Quoted(reply["local_notification"].ToText()), out var list) || list.Value is not List<object?>)
            return;
        var notifications = NotificationsPlugin.GetInstance<OrvoNotificationsPlugin>();
        notifications.RemoveAllLocalNotification();
        int id = 0;
        foreach (var entry in list.Items)
        {
            if (entry["message"].Value is not string message)
                continue;
            foreach (var sec in entry["sec"].Items)
                Try("sec", () => notifications.RegisterLocalNotification(id++, sec.ToWhole(), message));
        }
    }

    /// <summary>The server may leave the quotation marks out.</summary>
    internal static string Quoted(string text) =>
        text.Contains('"') ? text : Quoting.Aggregate(text, static (text, step) => text.Replace(step.Old, step.New, StringComparison.Ordinal));
}
