namespace Orvo.Battle;

using static BattleDefine;

/// <summary>The panel of skills at the foot of the battle: words, and often the picture of a card beside them.</summary>
public sealed class SkillPanel : Component
{
    /// <summary>The picture of a card.</summary>
    public Image Card = null!;

    /// <summary>The colour of the side of which the panel tells.</summary>
    public Image Side = null!;

    public Text Title = null!;

    [At("Text")]
    public Text Detail = null!;

    /// <summary>Shows the card's picture, and lets the words make room for it.</summary>
    public void ShowCard(BattleCard? card)
    {
        const float margin = 10, beside = 50;
        Card.Object.IsActive = card != null;
        Card.sprite = card?.texture;
        foreach (var text in (ReadOnlySpan<Text>)[Title, Detail])
        {
            var box = text.Object.Box!;
            box.OffsetMin = box.OffsetMin with { X = card == null ? margin : beside };
            box.OffsetMax = box.OffsetMax with { X = -margin };
            text.align = card == null ? Alignment.Center : Alignment.Left;
        }
    }

    public void ShowSide(int? side) => Paint(Side, side);

    /// <summary>Gives a panel the colour of a side. The viewer's is blue, like its name plate.</summary>
    /// <param name="side">0 is the viewer's. Null: the panel tells of both, and has no colour.</param>
    public static void Paint(Image ground, int? side)
    {
        ground.enabled = side != null;
        ground.sprite = World.The<Pictures>()[side == 1 ? IMAGE_PANEL_RED : IMAGE_PANEL_BLUE];
    }
}
