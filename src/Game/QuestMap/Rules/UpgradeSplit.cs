namespace Orvo.Map;

/// <summary>The points of new levels, shared out between EP and deck cost.</summary>
readonly record struct UpgradeSplit(int Total, int AddEp = 0, int AddCost = 0)
{
    public int Rest => Total - AddEp - AddCost;

    /// <summary>An even split in place of whatever was chosen; an odd point goes to EP.</summary>
    public UpgradeSplit Auto => new(Total, Total - Total / 2, Total / 2);

    /// <summary>Gives the EP some points or takes them back, as many as there are.</summary>
    public UpgradeSplit WithEp(int change) => this with { AddEp = AddEp + Math.Clamp(change, -AddEp, Rest) };

    /// <summary>Gives the deck cost some points or takes them back, as many as there are.</summary>
    public UpgradeSplit WithCost(int change) => this with { AddCost = AddCost + Math.Clamp(change, -AddCost, Rest) };
}
