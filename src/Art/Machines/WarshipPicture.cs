namespace Orvo.Art;

using System.Numerics;
using SkiaSharp;

/// <summary>A warship from the side on a transparent ground, bow to the right.</summary>
static class WarshipPicture
{
    /// <summary>The recipe names ship, side and colours; what it leaves open is decided by the path.</summary>
    public static SKImage Draw(Recipe recipe)
    {
        var family = Blueprints.Family("warship");
        var name = recipe.Words.Length > 0 ? "warship/" + recipe.Words[0] : recipe.Word(0, family);
        var side = Enum.Parse<Side>(recipe.Word(1, "Light", "Dark", "Neutral"));
        var colours = recipe.Word(2, "1", "2", "3", "4")[0] - '0';
        return Draw(name, recipe.Path, side, colours, recipe.Width, recipe.Height);
    }

    static SKImage Draw(string name, string id, Side side, int colours, int width, int height)
    {
        var look = SideColours.Of(side);
        using var ship = Ship(name, id, new Palette(SubjectColours.Of(side, colours), look), look);
        var unit = Math.Min(width / 660f, height / 270f);
        return Layer.Draw(width, height, canvas =>
            ship.Draw(canvas, new(width, height), Matrix3x2.CreateScale(unit) * Matrix3x2.CreateTranslation(width / 2f + 8 * unit, height / 2f + 6 * unit),
                look));
    }

    static LitSubject Ship(string name, string id, Palette palette, SideColours look)
    {
        // Round things need to be seen more from the front to show that they are round.
        var yaw = name is "warship/wheel" or "warship/spindle" ? 68 : 76;
        var machine = MachineBuilder.Build(name, id, palette, panel: 17);
        var view = new SolidView(yaw, name == "warship/flat-top" ? 11 : 8, 0, 1, 1700, look.Rim);
        using var stage = new Stage();
        view.Draw(stage.Body, machine.Solid);
        foreach (var nozzle in machine.Nozzles) Flame.Draw(stage, view, nozzle, 80 + nozzle.Radius * 3, 0.8f / machine.Nozzles.Count);
        return stage.Finish();
    }
}
