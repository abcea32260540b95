namespace Orvo.Battle;

using System.Numerics;
using Orvo.Engine;

/// <summary>The one large picture of battles that end without a fight. It belongs to "Overlay/Banner".</summary>
public sealed class BattleOverlay : Component
{
    /// <summary>Frames that each picture is shown: all of them follow each other on one tape of 30 frames a second.</summary>
    static readonly (string Label, int End, Vector2 Place)[] Tape =
    [
        ("BattleTrap", 156, Vector2.Zero),
        ("BattleGod", 342, Vector2.Zero),
        ("Draw", 391, Vector2.Zero),
        ("YouWin", 451, Vector2.Zero),
        ("YouLose", 530, new(0, -20)),
        ("NewRecord", 592, new(0, 85)),
        ("BattleStart", 632, new(0, -45)),
        ("TimesUp", 664, Vector2.Zero),
        ("BattleTrapWin", 815, Vector2.Zero),
    ];

    /// <summary>How long a picture plays.</summary>
    public static int FramesOf(string label)
    {
        int index = Array.FindIndex(Tape, item => item.Label == label);
        return Tape[index].End - (index == 0 ? 0 : Tape[index - 1].End);
    }

    public void SetDisplay(bool isShown) => Object.IsActive = isShown;

    /// <summary>Shows a picture. It is over when the last frame has played; the picture stays.</summary>
    public IEnumerator<Wait> Play(string label)
    {
        Object.Get<Image>()!.sprite = World.The<Pictures>()[$"battle/{label}"];
        Object.Box!.AnchoredPosition = Array.Find(Tape, item => item.Label == label).Place;
        SetDisplay(true);
        Object.Get<Animator>()?.Play(label);
        for (int frame = FramesOf(label); frame > 0; frame--)
            yield return Wait.Step;
    }
}
