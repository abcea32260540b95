namespace Orvo.Gallery;

/// <summary>The place where a state of the gallery is set up: a fresh world with an empty canvas.</summary>
public sealed partial class Stage : Component
{
    /// <summary>Seconds of game time within which every state must be reached.</summary>
    internal const int TimeoutSeconds = 120;

    /// <summary>A full-screen canvas to build on.</summary>
    public SceneObject Canvas => field ??= NewCanvas();

    /// <summary>Whether the state has been reached.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Copies a template onto the canvas.</summary>
    public SceneObject Copy(string path) => World.Templates.Copy(path, Canvas);

    /// <summary>Brings up the game's shell, for states that use dialogs, scenes or the busy spinner.</summary>
    public void StartShell() => Controller.Create();

    /// <summary>Shows a scene in the shell, called with a page's JSON if there is any, and waits until it is there.</summary>
    public IEnumerator<Wait> Load(string scene, string? json = null)
    {
        if (!Controller.IsAvailable)
            StartShell();
        Controller.LoadScene(scene, json == null ? null : new Dictionary<string, object?> { ["json"] = json });
        while (World.Scenes.Current != scene)
            yield return Wait.Step;
    }

    /// <summary>Lets a routine wait like a player, who sees what has come before he presses it.</summary>
    public static Wait LookAt(Vector2 place) => Wait.While(() => World.The<Input>().IsGuarded(place));

    /// <summary>Presses an object and lets go.</summary>
    public IEnumerator<Wait> Tap(SceneObject item)
    {
        yield return LookAt(MiddleOf(item));
        var input = World.The<Display>().Desktop.Input;
        var middle = MiddleOf(item);
        input.Add(InputEvent.PointerMove(middle));
        input.Add(InputEvent.PointerDown(middle));
        yield return Wait.Step;
        input.Add(InputEvent.PointerUp(middle));
        yield return Wait.Step;
        yield return Wait.Step;
    }

    /// <summary>Finds the middle of an object in pixels of the window.</summary>
    public static Vector2 MiddleOf(SceneObject item)
    {
        var area = item.Above<Canvas>()!.ToPixels(item);
        return new Vector2(area.MidX, area.MidY);
    }

    internal static Stage Show(State state)
    {
        var stage = new SceneObject("Stage") { IsKept = true }.Add<Stage>();
        foreach (var earlier in stage.World.Log.Entries.ToArray())
            ShowError(earlier);
        stage.World.Log.Written += ShowError;
        stage.StartRoutine(stage.Show(state.Show(stage)));
        return stage;
    }

    IEnumerator<Wait> Show(IEnumerator<Wait> state)
    {
        yield return Wait.All(state);
        IsReady = true;
    }

    SceneObject NewCanvas()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        var ground = canvas.Add<Image>();
        ground.color = World.Templates.Data<Look>("Look")?.FindColor("ground") ?? Color.Black;
        return canvas;
    }
}
