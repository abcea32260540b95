namespace Orvo.Tutorial;

using Ixtrel;

/// <summary>
/// The prologue: a story of steps, which taps and buttons advance. Draws and battles leave the scene, and load it again with
/// a resume value. This is the machine; what each step does stands in <see cref="TutorialSteps"/>.
/// </summary>
public sealed class Tutorial : Component, IFacts
{
    public const string RESOURCE_PATH = "2DImage/Tutorial/";

    static readonly string[] Movies = ["OP1", "OP2"];

    public TutorialStage stage = null!;

    readonly StepCounter _counter = new();
    TutorialCalls? _calls;
    TutorialSteps _steps = null!;
    string? _movie;

    /// <summary>Whether the prologue runs. Then there are no bars, and the way back leads out of the game.</summary>
    public static bool IsPrologue { get => Controller.IsPrologue; set => Controller.IsPrologue = value; }

    /// <summary>The step that is running or ran last; null before the first.</summary>
    public int? Step => _counter.Current;

    /// <summary>Whether a tap now would bring the next step.</summary>
    public bool AwaitsTap => Step != null && _counter.CanTap && !stage.PrologueStartObj.IsActive && stage.story.DialogTextWriter.ViewAllFlag;

    bool IsCovered => Controller.GetTopDialog() is { } top && top != _calls!.Spinner;

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["movie"] = _movie,
        ["step"] = Step,
        ["count"] = _counter.Count,
        ["chapter"] = stage.HeaderObj.Chapter,
        ["text"] = stage.story.DialogText.text,
        ["awaits"] = _counter.IsLocked ? "button" : AwaitsTap ? "tap" : "nothing",
    };

    /// <returns>The text that comes with the program under this path.</returns>
    public static string ReadTextData(string filepath) =>
        World.The<Resources>().TryText(filepath, out string text) ? text : throw new FileNotFoundException($"There is no text '{filepath}'");

    /// <summary>Notes whether a file exists, for looking into a faulty installation.</summary>
    public static void CheckFileExists(string filepath) =>
        World.Current.Log.Note("tutorial", filepath + (File.Exists(filepath) ? "\nFile Exists!!" : "\nFile does not Exist..."));

    protected override void OnStart()
    {
        Controller.OnBackPressed += Controller.ConfirmToQuit;
        Controller.SetContentArea(spread: true, withAnimation: false);
        IsPrologue = true;
        StartRoutine(StartUp());
    }

    protected override void OnUpdate()
    {
        // Before the typewriter sees the tap: one that completes a text must not also advance.
        if (AwaitsTap && World.The<Input>().Pointer.Phase == PointerPhase.Began)
            StartRoutine(Click());
    }

    protected override void OnLateUpdate() => stage.ShowCues(AwaitsTap);

    protected override void OnDestroyed() => _calls?.Spinner.Live?.Dismiss();

    IEnumerator<Wait> StartUp()
    {
        yield return Wait.Step;
        var texts = new TutorialTexts(SystemData.GetLanguage(), SystemData.GetUserId(), ReadTextData);
        _calls = new TutorialCalls();
        _steps = new TutorialSteps(stage, texts, _calls, _counter, Continue);
        stage.Initialize(texts, _calls);

        if (StepCounter.StepAfter(Controller.PageParams.Text) is { } step)
        {
            _counter.Count = step;
            stage.PrologueStartObj.IsActive = step == 0;
        }
        else
        {
            AudioManager.StopAll(-1);
            foreach (string movie in Movies)
                yield return Wait.All(waitForEndOfVideo(movie));
            _counter.Count = 0;
        }
        Continue();
    }

    IEnumerator<Wait> waitForEndOfVideo(string name)
    {
        _movie = name;
        yield return Wait.Until(MoviePlayer.Play($"Movie/{name}.mp4", stage.Object));
        _movie = null;
    }

    /// <summary>Goes on without a tap: the scene is ready, the awaited button has been pressed, or the call sign accepted.</summary>
    void Continue() => StartRoutine(ClickWhenUncovered());

    /// <summary>Performs the next step once no dialog lies on top. Unlike a tap this comes only once, so it must outlast the question to quit.</summary>
    IEnumerator<Wait> ClickWhenUncovered()
    {
        while (IsCovered)
            yield return Wait.Step;
        _counter.IsLocked = false;
        StartRoutine(Click());
    }

    /// <summary>Performs one step, unless one is running, a button is awaited, or a dialog lies on top.</summary>
    IEnumerator<Wait> Click()
    {
        if (IsCovered || !_counter.TryBegin())
            yield break;
        foreach (var cue in _steps.Of(_counter.Count))
        {
            if (cue() is { } lasting)
                yield return Wait.All(lasting);
        }
        _counter.End();
        World.Log.Note("tutorial", $"Count {_counter.Count}");
    }
}
