namespace Orvo.Battle;

using Orvo.Localizations;

/// <summary>The controls of a battle: speed, pause, the replay from the start, and the way out.</summary>
public sealed class BattleControls : Component
{
    [At("Controls/SkipButton")]
    public SceneObject skipButtonObj = null!;

    [At("Controls/SkipButton/Frame")]
    public Button skipButton = null!;

    /// <summary>A button over the whole screen, which leads on when the battle is over.</summary>
    [At("SkipScreen")]
    public Button skipScreenButton = null!;

    [At("Controls/ReplayButton")]
    public Button replayButton = null!;

    /// <summary>A line that says that the replay comes with the next turn.</summary>
    [At("Controls/ReplayWaits")]
    public SceneObject replayWaits = null!;

    [At("Controls/Pause/Icon")]
    public Image pauseIcon = null!;

    [At("Controls/Slider")]
    public Slider speedSlider = null!;

    /// <summary>The area round the slider. Touches here never hurry anything.</summary>
    [At("Collision/Slider")]
    public SceneObject collisionSlider = null!;

    /// <summary>Keeps touches away from all that lies behind it.</summary>
    [At("TouchBlock")]
    public SceneObject touchBlockObj = null!;

    /// <summary>The player's own speed, while an ending plays at the normal one.</summary>
    int? lastSliderValue;

    /// <summary>The speed that the player has chosen last. It comes back after a pause.</summary>
    int _runningSpeed;

    /// <summary>The speed at which the battle plays now.</summary>
    public ReplaySpeed Speed { get; private set; }

    public bool PauseFlag => SliderValue == ReplaySpeed.Paused;

    public int SliderValue => (int)speedSlider.value;

    /// <summary>The player holds the screen, somewhere else than on the speed slider.</summary>
    public bool IsTouched => Controller.ScreenPointer is { IsDown: true } pointer && !speedSlider.IsHeld && !pointer.IsIn(collisionSlider);

    public void Initialize(bool isSkipHidden, Action skip, Action replay)
    {
        skipButton.onClick.Add(skip);
        skipScreenButton.onClick.Add(() => SkipUnlessDragged(skip));
        replayButton.onClick.Add(replay);
        speedSlider.onChanged.Add(_ => SpeedControl());
        speedSlider.onReleased.Add(_ => NoteSpeed());
        skipButtonObj.IsActive = !isSkipHidden;

        int speed = SystemData.GetBattleSpeed();
        speedSlider.value = speed >= ReplaySpeed.Paused ? 0 : speed; // a battle that broke off may have left it
        SpeedControl();
    }

    /// <summary>Takes over the place of the slider, and remembers it for the next battle.</summary>
    public void SpeedControl()
    {
        Speed = ReplaySpeed.Of(SliderValue);
        Clock.Scale = Speed.TimeScale;
        SystemData.SetBattleSpeed(SliderValue);
        NoteSpeed();
        pauseIcon.sprite = World.The<Pictures>()[PauseFlag ? "icon/play" : "icon/pause"];
    }

    [Callable]
    public void SpeedUp() => SetSpeed((PauseFlag ? _runningSpeed : SliderValue) - 1);

    [Callable]
    public void TogglePause() => SetSpeed(PauseFlag ? _runningSpeed : ReplaySpeed.Paused);

    /// <summary>Lets an ending have its time. The player's own speed comes back with the next battle.</summary>
    public void PlayAtNormalSpeed()
    {
        lastSliderValue = SliderValue;
        speedSlider.value = 0;
    }

    /// <summary>Stores the player's own speed for the next battle, which never begins paused.</summary>
    public void RestoreSpeed()
    {
        int speed = lastSliderValue ?? SliderValue;
        SystemData.SetBattleSpeed(speed == ReplaySpeed.Paused ? 0 : speed);
    }

    /// <summary>Lets the whole screen lead on from now on.</summary>
    public void OfferNext()
    {
        skipScreenButton.Object.IsActive = true;
        skipButtonObj.SetText("Frame/Fill/Label", LocalizationManager.Instance.GetValue("UNITY_CLIENT_NEXT"));
        skipButtonObj.Get<Animator>()!.Play("Next");
    }

    /// <summary>Notes the speed for after a pause. Those that the knob only passes on its way are not chosen.</summary>
    void NoteSpeed()
    {
        if (!PauseFlag && !speedSlider.IsHeld)
            _runningSpeed = SliderValue;
    }

    void SetSpeed(int value)
    {
        if (speedSlider.IsInteractable)
            speedSlider.value = value;
    }

    /// <summary>Whoever turns the board for a last look does not want to leave.</summary>
    void SkipUnlessDragged(Action skip)
    {
        var input = World.The<Input>();
        if (input.Pointer.Phase != PointerPhase.Ended || Vector2.Distance(input.Pointer.Position, input.Pointer.PressPosition) <= input.DragThreshold)
            skip();
    }
}
