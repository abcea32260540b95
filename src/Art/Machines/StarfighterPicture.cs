namespace Orvo.Art;

/// <summary>Draws the fighter of a card on a transparent ground, nose to the right, as it stands in a hangar or flies between warships.</summary>
static class StarfighterPicture
{
    const float Width = 640, Height = 360;

    public static SKImage Draw(Recipe recipe)
    {
        string id = recipe.Path[(recipe.Path.IndexOf("fighter", StringComparison.Ordinal) + "fighter".Length)..].Split('_')[0];
        var card = CardLook.Of(id);
        if (card.Art != "fighter")
            card = card with { Art = "fighter", Variant = Path.GetFileName(recipe.Word(0, Blueprints.Family("fighter"))) };
        var look = SideColours.Of(card.Side);
        var machine = MachineSubjects.Build(card, panel: 30);
        var view = new SolidView(68, 20, 0, 1, 1100, look.Rim);
        using var stage = new Stage();
        stage.View = Frame.Fit(view.Bounds(machine.Solid), 130, 20, Width - 20, Height - 20);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles)
            Flame.Draw(stage, view, nozzle, 130, 0.8f / machine.Nozzles.Count);
        using var lit = stage.Finish();
        var place = Matrix3x2.CreateScale(recipe.Width / Width, recipe.Height / Height);
        return Layer.DrawCompact(recipe.Width, recipe.Height, canvas => lit.Draw(canvas, new(recipe.Width, recipe.Height), place, look));
    }
}
