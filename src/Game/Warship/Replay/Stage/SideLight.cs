namespace Orvo.WarshipCombat;

/// <summary>Gives all white light on and below its object the colour of the ship above, so that one effect serves both sides.</summary>
public sealed class SideLight : Component
{
    /// <summary>Whether this is the other ship's fire, which arrives here.</summary>
    public bool isIncoming;

    protected override void OnCreated()
    {
        if (Object.Above<WarshipCombatPlayer>() is not { } ship)
            return;
        foreach (var surface in Object.All<SurfaceRenderer>().Where(static surface => ReplayMaterials.IsLight(surface.material)))
        {
            WarshipCombatBattleUtil.SetColor(surface, Dye(surface.color));
            if (surface is Particles { endColor: { } last } particles)
                particles.endColor = Dye(last);
        }

        Color Dye(Color color) => color.WithAlpha(1) == Color.White ? (isIncoming ? ship.enemyLight : ship.light).WithAlpha(color.A) : color;
    }
}
