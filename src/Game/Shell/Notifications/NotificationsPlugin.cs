namespace Orvo.Core;

/// <summary>
/// Shows notifications that come later. A device would show them also while the game is closed; here they are quiet messages in the
/// window, as long as it is open.
/// </summary>
public abstract class NotificationsPlugin : Component
{
    /// <summary>The number that names the game's server to the service that brings its messages.</summary>
    const string senderID = "000000000000";

    readonly Dictionary<int, (double Due, string Message)> _planned = [];
    SceneObject? _shown;

    /// <summary>The notifications by their numbers, with the time when each is due, in seconds since the start.</summary>
    internal IReadOnlyDictionary<int, (double Due, string Message)> Planned => _planned;

    public static T GetInstance<T>() where T : NotificationsPlugin => World.The<T>();

    /// <summary>Registers for messages that the server sends while the game is closed.</summary>
    public void Register() => World.Log.Note("notification", $"registered for messages of {senderID}");

    /// <summary>Finds the name of this device for the server. Null when the system has no such service.</summary>
    public string? GetTokenID() => null;

    /// <param name="id">The number. An earlier notification of that number never comes.</param>
    /// <param name="sec">The seconds from now.</param>
    public void RegisterLocalNotification(int id, int sec, string message)
    {
        _planned[id] = (Clock.WallTime + sec, message);
        World.Log.Note("notification", $"{id} in {sec} s: {message}");
    }

    public void RemoveLocalNotification(int id)
    {
        _planned.Remove(id);
        World.Log.Note("notification", $"{id} is removed");
    }

    public void RemoveAllLocalNotification()
    {
        _planned.Clear();
        World.Log.Note("notification", "all are removed");
    }

    protected override void OnUpdate()
    {
        if (_planned.Count == 0 || _shown.Exists)
            return;
        foreach (var (id, (due, message)) in _planned)
        {
            if (due > Clock.WallTime)
                continue;
            _planned.Remove(id);
            StartRoutine(Show(message));
            return;
        }
    }

    IEnumerator<Wait> Show(string message)
    {
        var layer = World.All<ControllerLayer>().FirstOrDefault(static layer => layer.Layer == LayerType.Express);
        _shown = World.Templates.Copy("Prefab/Common/Notification", layer?.Object);
        _shown.Find<Text>()!.text = message;
        yield return Wait.Until(_shown.Get<Animator>()!, "Show");
        _shown.Destroy();
    }
}
