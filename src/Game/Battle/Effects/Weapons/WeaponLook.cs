namespace Orvo.Battle;

/// <summary>The light of a weapon, by which one is told from another when it strikes.</summary>
/// <param name="Color">The colour of its streak and its hit.</param>
/// <param name="Second">The colour of its other blade.</param>
/// <param name="Blow">The <see cref="Flourish"/> on whom it touches; shots have a hit of their own.</param>
readonly record struct WeaponLook(Color Color, Color Second, string Blow = WeaponLook.Flash)
{
    const string Flash = "Strike";

    public static WeaponLook Of(Weapon weapon)
    {
        var model = BladeModel.Of(weapon.Family);
        string usual = weapon.IsBlade ? model.Blow : Flash;
        string blow = weapon.Blow.Length > 0 ? weapon.Blow : usual;
        return weapon.Hues is [var first, ..]
            ? new(first.ToColor(), weapon.Hues[^1].ToColor(), blow)
            : new(weapon.Blades[0].ToColor(), model.OtherHueOf(weapon).ToColor(), blow);
    }
}
