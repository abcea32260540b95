namespace Orvo.WarshipCombat;

/// <summary>What a script says of one side. Positions count from the middle of the ship's picture, bow to the right.</summary>
public sealed class ReplayShip(Json variable, int side)
{
    /// <summary>The position that scripts may send in place of leaving it out.</summary>
    static readonly Vector3 Nowhere = new(1000);

    readonly string _prefix = $"p{side}_";

    /// <summary>The ship's class, a <see cref="Warship"/>; 0 means that no ship is set up.</summary>
    public int warshipNumber => this["warship_number"].ParseInt() ?? 0;

    public string? warshipNameHeaderText => this["warship_name_header_text"].Text;

    public ShipGauges Gauges => ShipGauges.Read(variable, _prefix);

    /// <summary>Degrees by which the bow is raised.</summary>
    public float Angle => (float)((this["angle"].Number ?? 0) % 360);

    public IEnumerable<Vector3> MainCannons => Positions("tl");

    public IEnumerable<Vector3> LaserCannons => Positions("lc");

    Json this[string key] => variable[_prefix + key];

    public bool IsCloaked(int vehicle) => this[$"vehicle{vehicle}_is_cl"].Text == "1";

    /// <returns>The position. Null when it is missing, or no list of three numbers.</returns>
    public Vector3? GetPositionByKey(string key)
    {
        var list = this[key + "_pos"];
        if (list[0].Number is not { } x || list[1].Number is not { } y || list[2].Number is not { } z)
            return null;
        var position = new Vector3((float)x, (float)y, (float)z);
        return position != Nowhere && float.IsFinite(position.LengthSquared()) ? position : null;
    }

    IEnumerable<Vector3> Positions(string kind)
    {
        for (int k = 0; GetPositionByKey($"{kind}{k}") is { } position; k++)
            yield return position;
    }
}
