namespace Orvo.Battle;

using Orvo.Localizations;

/// <summary>The one large picture of battles that end without a fight. It belongs to "Overlay/Banner".</summary>
public sealed class BattleOverlay : Component
{
    static readonly Vector3 Wide = new(1.5f, 1, 1);

    /// <summary>The pictures follow each other on one tape of 30 frames a second: each begins where the one before it ends.</summary>
    static readonly BattleOverlayParam[] Tape =
    [
        new("BattleTrap", "APP_BATTLE_TRAP", 156),
        new("BattleGod", "APP_BATTLE_PENALTY", 342),
        new("Draw", "APP_BATTLE_DRAW", 391),
        new("YouWin", "APP_BATTLE_WIN", 451),
        new("YouLose", "APP_BATTLE_LOSE", 530, new(0, -20)),
        new("NewRecord", "APP_BATTLE_NEW_RECORD", 592, new(0, 85)),
        new("BattleStart", "APP_BATTLE_START", 632, new(0, -45)),
        new("TimesUp", "APP_BATTLE_TIMES_UP", 664),
        new("BattleTrapWin", "APP_BATTLE_TRAP", 815),
    ];

    [At("Words/Row1/Ribbon")]
    public Image image = null!;

    [At("Words/Row1/Text")]
    public Text words = null!;

    int _frame = -1;

    /// <summary>Nothing plays before <see cref="Initialize"/> or after <see cref="Clear"/>.</summary>
    public bool IsInitialized { get; set; }

    public static int EndOf(string label) => Array.Find(Tape, param => param.label == label)!.endframe;

    public void Initialize() => IsInitialized = true;

    /// <summary>Nothing is seen until something plays.</summary>
    public IEnumerator<Wait> SetParams()
    {
        if (IsInitialized)
            SetDisplay(false);
        yield break;
    }

    /// <summary>Pictures stop by themselves at their last frame: this only lets one step pass.</summary>
    public IEnumerator<Wait> AutoStop()
    {
        if (IsInitialized)
            yield return Wait.Step;
    }

    public void Clear()
    {
        IsInitialized = false;
        _frame = -1;
        SetDisplay(false);
    }

    public bool IsPaused() => !IsInitialized;

    /// <summary>The place on the tape; -1 before anything has played.</summary>
    public int GetCurrentFrame() => _frame;

    public void SetDisplay(bool isShown) => Object.IsActive = isShown;

    public IEnumerator<Wait> PlayGod() => Play("BattleGod");

    /// <param name="isOwnTrap">The viewer has set it.</param>
    public IEnumerator<Wait> PlayTrap(bool isOwnTrap) => Play(isOwnTrap ? "BattleTrapWin" : "BattleTrap");

    /// <summary>Shows a picture. The routine is over when the last frame has played; the picture stays.</summary>
    public IEnumerator<Wait> Play(string label)
    {
        if (IsPaused())
            yield break;
        int index = Array.FindIndex(Tape, param => param.label == label);
        var param = Tape[index];
        SetDisplay(false); // the words come in anew
        image.sprite = World.The<Pictures>()[$"battle/{label}"];
        image.Object.LocalScale = Wide;
        words.text = LocalizationManager.Instance.GetValue(param.words);
        Object.Box!.AnchoredPosition = param.position;
        SetDisplay(true);
        Object.Get<Animator>()!.Play(label);
        for (_frame = index == 0 ? 0 : Tape[index - 1].endframe; _frame < param.endframe; _frame++)
            yield return Wait.Step;
    }

    /// <param name="words">The key of a text.</param>
    sealed record BattleOverlayParam(string label, string words, int endframe, Vector2 position = default);
}
