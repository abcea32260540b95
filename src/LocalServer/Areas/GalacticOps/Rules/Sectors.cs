namespace Orvo.Server;

/// <summary>The boards of a run: one plan, turned and mirrored.</summary>
static class Sectors
{
    const int Turns = 4;

    public static MapPlan PlanOf(MapPlan first, int sector)
    {
        var plan = (sector - 1) / Turns % 2 == 0 ? first : first.Mirrored();
        for (int i = 0; i < (sector - 1) % Turns; i++)
            plan = plan.Turned();
        return plan;
    }

    /// <summary>Leads a run into a sector. HP and containers come along; all else is new.</summary>
    public static void Enter(OperationRun run, MapPlan first, int sector, Dice dice)
    {
        var plan = PlanOf(first, sector);
        run.Sector = sector;
        run.Turn = 0;
        run.StepsTaken = 0;
        run.Begin(plan);
        run.Enemies = [.. plan.Find('E').Select((cell, index) => Foe.Create(Foe.FirstNumber + index, cell, sector))];
        run.Items = [.. plan.Find('C').Select(cell => Find.Container(cell, dice)), .. plan.Find('R').Select(cell => new Find(cell, FindKind.Recovery))];
        run.Trader = plan.Find('T').First();

        // The client never shows a trader who was placed in the dark.
        run.Revealed.Add($"{run.Trader}");
    }
}
