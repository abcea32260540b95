namespace Orvo.Server;

using System.Text.Json.Nodes;

/// <summary>Scripts of battles without a server, to try a battle screen with.</summary>
public sealed class SampleBattles : IDisposable
{
    readonly GameWorld world;
    readonly Account account;

    public SampleBattles(ServerOptions options)
    {
        world = new GameWorld(options);
        account = NewPlayer.Create("100000001", options.Clock.GetUtcNow(), world.Read("collection"));
    }

    /// <param name="name">One of those on the demo page: "fight", "trap", "weapons0".</param>
    public string Show(string name) =>
        new BattleGallery(world, battle => Script(battle) with { Viewer = BattleGallery.IsDefending(name) ? battle.Teams[1].UserId : 0 }).Show(name, account).ToJsonString();

    /// <summary>A battle between two of the rivals and bosses.</summary>
    public string Fight(int seed)
    {
        var (random, teams) = (new Random(seed), new Teams(world));
        var record = new BattleSimulator(Pick(), Pick(), random).Run();
        return Script(record).Write().ToJsonString();

        BattleTeam Pick()
        {
            var rivals = world.Read("rivals").Rows;
            var bosses = world.Read("bosses").Rows;
            var number = random.Next(rivals.Count + bosses.Count);
            return number < rivals.Count ? teams.OfRival(rivals[number], number) : teams.OfBoss(bosses[number - rivals.Count], number);
        }
    }

    public void Dispose() => world.Dispose();

    static BattleScript Script(BattleRecord battle) => new(battle, "en") { Callback = "http://localhost/home", Pictures = "http://localhost/img/", Say = text => text };
}
