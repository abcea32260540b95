namespace Orvo.Server.Tests;

/// <summary>Whole wars, played by the rules alone.</summary>
public sealed class WarBalanceTests
{
    const int Wars = 400;

    static readonly DateTimeOffset Start = DateTimeOffset.UnixEpoch;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnIdlePlayerLoses(bool isOfficer)
    {
        var wars = Play(isOfficer, static (_, _) => { });

        Assert.True(wars.TrueForAll(war => war.Outcome == WarOutcome.Lost), Summary(wars));
    }

    /// <param name="spare">Where the cells go that the main cannon can't take.</param>
    [Theory]
    [InlineData(true, "Fighters Shield", 5, 6)]
    [InlineData(false, "Fighters Shield", 5, 6)]
    [InlineData(true, "Shield Hull", 5, 7)]
    public void FeedingTheMainCannonWins(bool isOfficer, string spare, int earliest, int latest)
    {
        var wars = Play(isOfficer, (war, bridge) =>
        {
            bridge.Order(ShipSystem.MainCannon, isWithdrawn: false);
            bridge.Gain(bridge.PossibleGains(energy: 50), energy: 50);
            foreach (var system in spare.Split(' ').Select(Enum.Parse<ShipSystem>).Prepend(ShipSystem.MainCannon))
                bridge.Charge(system, Math.Min(war.Cells / 10 * 10, bridge.Allowance(system)));
        });

        int[] turns = [.. wars.Where(war => war.Outcome == WarOutcome.Won).Select(war => war.Turn.Number).Order()];
        Assert.True(turns.Length >= 0.95 * Wars, Summary(wars));
        Assert.InRange(turns[turns.Length / 2], earliest, latest);
    }

    /// <summary>A player who has done anything in a turn also fires at its end, if the cannon is ready.</summary>
    static List<War> Play(bool isOfficer, Action<War, WarCommands> takeTurn) => [.. Enumerable.Range(1, Wars).Select(seed =>
    {
        var war = War.After(new War(), seed);
        var crews = new WarCrews(war, isOfficer);
        var bridge = new WarCommands(war, "Player", isOfficer, Start);
        while (war.Outcome == null)
        {
            crews.BeginTurn(Start);
            takeTurn(war, bridge);
            crews.FinishTurn(Start);
            if (war.Turn.Charged.Count > 0)
                bridge.Fire(isAborted: false);
            TurnResolution.Resolve(war);
        }
        return war;
    })];

    static string Summary(List<War> wars) =>
        string.Join(' ', wars.CountBy(war => $"{war.Outcome} in turn {war.Turn.Number}").OrderBy(pair => pair.Key));
}
