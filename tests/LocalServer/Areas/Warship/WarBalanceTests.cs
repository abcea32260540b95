namespace Orvo.Server.Tests;

/// <summary>Whole wars, played by the rules alone.</summary>
public sealed class WarBalanceTests
{
    const int Wars = 400;

    static readonly DateTimeOffset Start = DateTimeOffset.UnixEpoch;

    /// <param name="share">For a plain member the guild's master fires, which now and then is enough on points.</param>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0.98)]
    public void AnIdlePlayerLoses(bool isOfficer, double share)
    {
        var wars = Play(isOfficer, static (_, _) => { });

        Assert.True(wars.Count(war => war.Outcome == WarOutcome.Lost) >= share * Wars, Summary(wars));
    }

    /// <param name="spare">Where the cells go that the main cannon can't take.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    [InlineData(true, "Fighters", "Shield")]
    [InlineData(true, "Shield", "Hull")]
    public void FeedingTheMainCannonWinsInFiveOrSixTurns(bool isOfficer, params string[] spare)
    {
        var wars = Play(isOfficer, Feed(spare));

        Assert.True(wars.Count(war => war is { Outcome: WarOutcome.Won, Turn.Number: 5 or 6 }) >= 0.95 * Wars, Summary(wars));
    }

    [Fact]
    public void TheStrongestEnemyIsBeatenByOneWhoUsesTheSpareCellsToo()
    {
        var wars = Play(isOfficer: true, Feed("Fighters", "Shield"), warsWon: 2);

        Assert.True(wars.Count(war => war.Outcome == WarOutcome.Won) >= 0.95 * Wars, Summary(wars));
    }

    static Action<War, WarCommands> Feed(params string[] spare) => (war, bridge) =>
    {
        bridge.Order(ShipSystem.MainCannon, isWithdrawn: false);
        bridge.Gain(bridge.PossibleGains(energy: 50), energy: 50);
        foreach (var system in spare.Select(Enum.Parse<ShipSystem>).Prepend(ShipSystem.MainCannon))
            bridge.Charge(system, Math.Min(war.Cells / 10 * 10, bridge.Allowance(system)));
    };

    /// <summary>A player who has done anything in a turn also fires at its end, if the cannon is ready.</summary>
    static List<War> Play(bool isOfficer, Action<War, WarCommands> takeTurn, int warsWon = 0) => [.. Enumerable.Range(1, Wars).Select(seed =>
    {
        var war = War.After(new War { WarsWon = warsWon }, seed);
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
