namespace Orvo.Server;

/// <summary>The film of one turn of a war, as it is stored. It holds no words, so it can be watched in any language.</summary>
sealed record WarScript(ScriptShip Own, ScriptShip Enemy, IReadOnlyList<WarStep> Steps)
{
    /// <summary>The film of the ships' first meeting, which the client plays for a script of one idle step.</summary>
    public static WarScript Encounter(ScriptShip own, ScriptShip enemy) => new(own, enemy, [new WarStep(WarSide.Own, StepEffect.Idle)]);

    /// <summary>A gauge in per cent. It is rounded up, because only what is really gone may show as 0.</summary>
    public static int Percent(int points, int most) => (Math.Max(0, points) * 100 + most - 1) / most;
}
