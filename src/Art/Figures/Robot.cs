/*
 * Picks poses, arms and drawings for a robot by the card's variant. PosedFigure.Paint calls
 * Prepare first, then DrawBody, then DrawHead between the upper and lower arms, and asks Held only
 * for arms whose task is not a blade. A variant without a case of its own, such as screen, gets
 * the clerk poses.
 */
namespace Orvo.Art;

/// <summary>A robot. The variant names the trade: dancer, loader, lamp or screen.</summary>
sealed class Robot(CardLook card) : PosedFigure(card)
{
    /// <summary>Rows of lights that make the face on a screen.</summary>
    static readonly string[] expressions =
    [
        "01100110 11110110 11110110 01100110", "01000010 10100101 00000000 00111100", "01100110 01100110 00000000 01111110 00111100",
        "10000001 01000010 00000000 00011000", "00000000 01100110 00000000 01000010 00111100",
    ];

    string Trade => Card.Variant;

    protected override Build Prepare()
    {
        // Multiplies in place, so a second call of Prepare would leave 0.64 of the turn.
        if (Trade == "loader")
            Painter.Turn *= 0.8f;
        return Trade switch
        {
            "dancer" => new(BladePoses, new("doll", new(112, 52), 0.95f, 0.98f), 450, 1.12f, "ball-joint"),
            "loader" => new("loader", new("piston", new(190, 84), 1.7f, 1.5f, "claw"), 356, 1, Vary("loader-shoulder")),
            "lamp" => new("lamp", new(Random.Pick("piston", "ribbed"), new(126, 90), 1, 0.9f, "claw"), 450, 1.14f, "ball-joint"),
            _ => new("clerk", new(Random.Pick("ribbed", "piston", "doll"), new(128, 76)), 440, 1.14f, "shoulder-faceted"),
        };
    }

    protected override string Held(Arm arm) => Fitting(Trade + "-tool");

    protected override void DrawBody()
    {
        if (Trade == "dancer")
            Painter.Draw(Vary("dancer-back"));
        Painter.Draw(Vary(Trade + "-body"));
        if (Trade != "loader")
            Painter.Draw(Trade + "-neck");
    }

    protected override void DrawHead()
    {
        // A loader has its eyes in its body.
        if (Trade == "loader")
            return;
        // A screen stays at x 0 whatever the Facing, because the dots of its face are placed
        // without regard to Facing.
        Painter.Draw(Vary(Trade + "-head"), Trade == "screen" ? 0 : Facing * 8, Trade == "dancer" ? -126 : -140, 0, 1.06f);
        if (Trade == "screen")
            DrawExpression();
    }

    void DrawExpression()
    {
        // Each group is a row and each 1 a dot. Columns run from x -58 to 47 in steps of 15, rows
        // downwards from y -176 in steps of 16, before the shift by the turn.
        string[] rows = expressions[Card.Choose("expression", expressions.Length, other => other.Variant == Trade)].Split(' ');
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
                if (rows[row][column] == '1')
                    Painter.Draw("screen-dot", -58 + column * 15 + Painter.Turn * 0.6f, -176 + row * 16);
        Painter.Stage.Shine(new(0, -140), 150, Palette["glow"], 0.3f);
    }
}
