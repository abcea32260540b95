namespace Orvo.Core;

using Orvo.Engine;

/// <summary>Notifications of the system. A desktop client has none to show: it keeps what is planned, and names it in the log.</summary>
public abstract class NotificationsPlugin : Component
{
    readonly SortedDictionary<int, (int Sec, string Message)> _planned = [];

    /// <summary>The local ones that wait for their time, by their numbers.</summary>
    public IReadOnlyDictionary<int, (int Sec, string Message)> Planned => _planned;

    public static T GetInstance<T>() where T : NotificationsPlugin => World.The<T>();

    /// <summary>For messages that the server sends while the game is closed.</summary>
    public void Register() => World.Log.Note("notification", "registered for messages of the server");

    /// <summary>Names this device to the server; null when the system has no such service.</summary>
    public string? GetTokenID() => null;

    public void RegisterLocalNotification(int id, int sec, string message)
    {
        _planned[id] = (sec, message);
        World.Log.Note("notification", $"{id} in {sec} s: {message}");
    }

    public void RemoveLocalNotification(int id) => _planned.Remove(id);

    public void RemoveAllLocalNotification() => _planned.Clear();
}

/// <summary>The game's own.</summary>
public sealed class OrvoNotificationsPlugin : NotificationsPlugin;
