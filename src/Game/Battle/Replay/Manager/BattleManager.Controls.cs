namespace Orvo.Battle;

/// <summary>What lies over the battle, as others know it.</summary>
public partial class BattleManager
{
    [At("Content/Battle")]
    public BattleControls Controls = null!;

    [At("Content/Battle/HUD")]
    public BattleHeader Header = null!;

    [At("Content/Battle")]
    public BattleEndings Endings = null!;

    public Button skipButton => Controls.skipButton;

    public SceneObject skipButtonObj => Controls.skipButtonObj;

    public Button skipScreenButton => Controls.skipScreenButton;

    public Button replayButton => Controls.replayButton;

    public Slider speedSlider => Controls.speedSlider;

    /// <summary>The replay speed: 0 is normal, 3 the fastest. It is the index of tables such as <see cref="BattleDefine.BLASTER_SPEED"/>.</summary>
    public int BattleSpeed => Controls.Speed.Index;

    public bool PauseFlag => Controls.PauseFlag;

    /// <summary>A trap or a penalty decides, and nobody fights.</summary>
    public bool isOverlayNeedInitialized() => !BaseDic.IsFought;
}
