namespace Orvo.WarshipCombat;

/// <summary>One turn of a script. Its values are those of the acting side.</summary>
/// <param name="Side">1 is the player's ship, 2 the enemy's.</param>
/// <param name="Effect">The name of the action that the step shows; null when it has none.</param>
public sealed record ReplayStep(int Side, string? Effect)
{
    /// <summary>The step after the last one, in which nothing happens.</summary>
    public static readonly ReplayStep Nothing = new(1, null);

    /// <summary>The text under the ship's name; null keeps that of the step before.</summary>
    public string? Text { get; init; }

    public ShipGauges Gauges { get; init; }

    /// <summary>The size of the explosion, from 1 to 3.</summary>
    public int? Explosion { get; init; }

    /// <summary>Whether the shield stops the attack.</summary>
    public bool IsShielded { get; init; }

    /// <summary>The number of fighters.</summary>
    public int? Vehicles { get; init; }

    /// <summary>The number of boarding pods.</summary>
    public int? Pods { get; init; }

    public bool IsShipBroken => Gauges.Hull.IsEmptied;

    public bool IsShieldBroken => Gauges.Shield.IsEmptied;

    public bool IsSubCannonDown => Gauges.Sub.Text == "down";

    /// <param name="prefix">The beginning of the step's keys, such as "turn3_".</param>
    public static ReplayStep Read(Json variable, string prefix)
    {
        string? text = variable[prefix + "text"].Text;
        int side = variable[prefix + "player"].ParseInt() ?? 0;

        // What is said of a side that doesn't exist counts for nobody; an effect without a name is played as an idle step.
        if (side is not (1 or 2))
            return new ReplayStep(1, "") { Text = text };
        return new ReplayStep(side, variable[prefix + "effect"].Text)
        {
            Text = text,
            Gauges = ShipGauges.Read(variable, prefix),
            Explosion = Within("effect_size_explosion", 1, 3),
            IsShielded = variable.Has(prefix + "effect_size_shield"),
            Vehicles = Within("effect_vehicle_num", 0, int.MaxValue),
            Pods = Within("effect_pod_num", 0, int.MaxValue),
        };

        int? Within(string key, int least, int most) => variable[prefix + key].ParseInt() is { } number ? Math.Clamp(number, least, most) : null;
    }
}
