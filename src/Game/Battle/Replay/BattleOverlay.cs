namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;
using Orvo.Localizations;

/// <summary>The one large picture of battles that end without a fight. It belongs to "Overlay/Banner".</summary>
public sealed class BattleOverlay : Component
{
    /// <summary>The pictures follow each other on one tape of 30 frames a second: each ends at its frame.</summary>
    static readonly (string Label, int End, string Words, float Height)[] Tape =
    [
        ("BattleTrap", 156, "APP_BATTLE_TRAP", 0),
        ("BattleGod", 342, "APP_BATTLE_PENALTY", 0),
        ("Draw", 391, "APP_BATTLE_DRAW", 0),
        ("YouWin", 451, "APP_BATTLE_WIN", 0),
        ("YouLose", 530, "APP_BATTLE_LOSE", -20),
        ("NewRecord", 592, "APP_BATTLE_NEW_RECORD", 85),
        ("BattleStart", 632, "APP_BATTLE_START", -45),
        ("TimesUp", 664, "APP_BATTLE_TIMES_UP", 0),
        ("BattleTrapWin", 815, "APP_BATTLE_TRAP", 0),
    ];

    /// <summary>How long a picture plays.</summary>
    public static int FramesOf(string label)
    {
        int index = Array.FindIndex(Tape, item => item.Label == label);
        return Tape[index].End - (index == 0 ? 0 : Tape[index - 1].End);
    }

    public void SetDisplay(bool isShown) => Object.IsActive = isShown;

    /// <summary>Shows a picture. The routine is over when the last frame has played; the picture stays.</summary>
    public IEnumerator<Wait> Play(string label)
    {
        var (_, _, words, height) = Array.Find(Tape, item => item.Label == label);
        SetDisplay(false); // the words come in anew
        Object.Find<Image>("Words/Ribbon")!.sprite = World.The<Pictures>()[$"battle/{label}"];
        Object.Find<Text>("Words/Text")!.text = LocalizationManager.Instance.GetValue(words);
        Object.Box!.AnchoredPosition = new Vector2(0, height);
        SetDisplay(true);
        Object.Get<Animator>()!.Play(label);
        for (int frame = FramesOf(label); frame > 0; frame--)
            yield return Wait.Step;
    }
}
