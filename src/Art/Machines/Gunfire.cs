namespace Orvo.Art;

/// <summary>Draws a machine firing the weapon of its card.</summary>
sealed class Gunfire(Stage stage, SolidView view, CardLook card)
{
    readonly Painter _painter = new(stage, new(card.Paint, SideColours.Of(card.Side)));
    readonly string _shot = Designs.Exists("shot-" + card.Weapon) ? "shot-" + card.Weapon : "shot-bolts";

    /// <summary>Fires from the two largest guns that the viewer sees best, or else from the bow.</summary>
    public void Draw(Machine machine)
    {
        var guns = machine.Muzzles.OrderByDescending(gun => gun.Radius).ThenByDescending(gun => view.Nearness(gun.At)).ToArray();
        if (guns.Length == 0)
            guns = [new(machine.Corners.MaxBy(corner => corner.Z) with { X = 0 }, Vector3.UnitZ, 9)];
        foreach (var gun in guns.Where(gun => gun.Radius == guns[0].Radius).Take(2))
        {
            var from = view.Project(gun.At);
            _painter.Draw(_shot, Geometry.Place(from, (view.Project(gun.At + gun.Aim * 20) - from).Degrees(), Math.Clamp(gun.Radius / 11, 0.6f, 1.3f)));
        }
    }
}
