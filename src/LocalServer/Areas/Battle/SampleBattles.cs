namespace Orvo.Server;

/// <summary>Scripts of battles without a server, to try a battle screen with.</summary>
public sealed class SampleBattles : IDisposable
{
    readonly GameWorld _world;
    readonly Account _account;

    public SampleBattles(ServerOptions options)
    {
        _world = new GameWorld(options);
        _account = NewPlayer.Create("100000001", options.Clock.GetUtcNow(), _world.Read("collection"));
    }

    /// <param name="name">The name of a battle on the demo page: "fight", "trap", "weapons0".</param>
    public string Show(string name) => new BattleGallery(_world, Script).Show(name, _account).ToJsonString();

    /// <summary>A battle between two of the rivals and bosses.</summary>
    public string Fight(int seed)
    {
        var random = new Random(seed);
        var teams = new Teams(_world);
        var rivals = _world.Read("rivals").Rows.Select(teams.OfRival);
        var bosses = _world.Read("bosses").Rows.Select(teams.OfBoss);
        BattleTeam[] two = [.. rivals.Concat(bosses).OrderBy(_ => random.Next()).Take(2)];
        return Script(new BattleSimulator(two[0], two[1], random).Run()).Write().ToJsonString();
    }

    public void Dispose() => _world.Dispose();

    static BattleScript Script(BattleRecord battle) =>
        new(battle, "en") { Callback = "http://localhost/home", Pictures = "http://localhost/img/", Say = text => text };
}
