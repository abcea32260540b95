namespace Orvo.Art;

/// <summary>A wall in armour: wide shoulders, low head. The variant names weapon and helmet; the people decide what towers behind.</summary>
sealed class Guard(CardLook card) : PosedFigure(card)
{
    protected override Build Prepare()
    {
        Painter.Turn *= 0.8f;
        var arms = new Arms(Random.Pick("plated", "lames", "plated"), new(166, 76), 1.35f, 1.5f);
        return new(Card.Type, arms, 410, 1, Vary("guard-shoulder"));
    }

    protected override string Held(Arm arm) => Fitting(Card.Type == "shield" && arm.Task == "tool" ? "sidearm" : Card.Type);

    protected override void DrawBody()
    {
        // In a squad it would hide the comrades.
        if (Card.Kind != "stack")
            Painter.Draw(Fitting("guard-back"));
        Painter.Draw("guard-torso");
        Painter.Draw(Vary("guard-chest"));
        Painter.Draw(Vary("guard-gorget"));
    }

    protected override void DrawHead()
    {
        Painter.Draw("helmet-heavy-" + Card.Variant.Split('/')[1], Facing * 6, -76, 0, 1.16f);
        Painter.Stage.Shine(new(0, -76), 100, Palette["glow"], 0.2f);
    }
}
