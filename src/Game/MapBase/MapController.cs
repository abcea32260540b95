namespace Orvo.MapBase;

/// <summary>The entry of the map scene: makes the mode that the page asks for, and gives it the whole screen.</summary>
sealed class MapController : Component
{
    public enum EventTypeParams
    {
        Normal,
        Galactic_Operations,
        Boss_Return,
        Ossivar_Bounty_Hunt,
        Battle_Event,
        Episode,
        Rogue,
    }

    /// <summary>The modes, by event type.</summary>
    public List<Template> EventPrefabArray = [];

    /// <summary>The demo page's board, on which arrows and pointer both work.</summary>
    public Template sample = null!;

    public EventTypeParams EventTypeDataParams { get; private set; }

    /// <summary>Leaves a map that can't be played or left as its page says.</summary>
    public static void GoHome(string reason)
    {
        World.Current.Log.Warning(reason);
        Controller.LoadUrl(NetworkManager.GetUri("home/home"));
    }

    protected override void OnStart()
    {
        var variables = Controller.PageParams.Variable;
        if (variables["event_type"].ParseInt() is not { } type || type < 0 || type >= EventPrefabArray.Count)
        {
            GoHome(variables.Has("event_type") ? $"There is no map mode for the event_type {variables["event_type"]}." : "event_type is missing!!");
            return;
        }

        EventTypeDataParams = (EventTypeParams)type;
        Controller.OnBackPressed += Controller.ConfirmToQuit;
        Controller.TakeWholeScreen(withAnimation: true);
        var mode = (variables["is_sample"].IsOneOrTrue() ? sample : EventPrefabArray[type]).Copy();
        foreach (var canvas in mode.All<Canvas>())
            Controller.SetCanvasDirty(canvas);
    }
}
