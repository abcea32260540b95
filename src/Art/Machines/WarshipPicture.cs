namespace Orvo.Art;

/// <summary>Draws a warship from the side on a transparent ground, bow to the right.</summary>
static class WarshipPicture
{
    const float Width = 660, Height = 270;

    /// <summary>Draws the ship. The recipe names it, its side and colours; what it leaves open is decided by the path.</summary>
    public static SKImage Draw(Recipe recipe)
    {
        bool known = recipe.Words.Length > 0;
        string name = known ? "warship/" + recipe.Words[0] : recipe.Word(0, Blueprints.Family("warship"));
        var side = Enum.Parse<Side>(recipe.Word(1, "Light", "Dark", "Neutral"));
        var look = SideColours.Of(side);
        var colours = SubjectColours.Of(side, recipe.Word(2, "1", "2", "3", "4")[0] - '0');
        using var ship = Build(name, known ? name : recipe.Path, new(colours, look), look);
        float unit = Math.Min(recipe.Width / Width, recipe.Height / Height);
        var place = Matrix3x2.CreateTranslation(-Width / 2, -Height / 2) * Matrix3x2.CreateScale(unit) * Matrix3x2.CreateTranslation(recipe.Width / 2f,
            recipe.Height / 2f);
        return Layer.Draw(recipe.Width, recipe.Height, canvas => ship.Draw(canvas, new(recipe.Width, recipe.Height), place, look));
    }

    static LitSubject Build(string name, string id, Palette palette, SideColours look)
    {
        // Round things need to be seen more from the front to show that they are round.
        int yaw = name is "warship/wheel" or "warship/spindle" ? 68 : 76;
        var machine = MachineBuilder.Build(name, id, palette, panel: 17);
        var view = new SolidView(yaw, name == "warship/flat-top" ? 11 : 8, 0, 1, 1700, look.Rim);
        using var stage = new Stage();
        // Room for the flames on the left.
        stage.View = Frame.Fit(view.Bounds(machine.Solid), 110, 10, Width - 12, Height - 10);
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles)
        {
            float toEdge = Vector2.Transform(view.Project(nozzle.At), stage.View).X / stage.View.M11;
            Flame.Draw(stage, view, nozzle, Math.Min(80 + nozzle.Radius * 3, toEdge - nozzle.Radius * 1.3f), 0.8f / machine.Nozzles.Count);
        }
        return stage.Finish();
    }
}
