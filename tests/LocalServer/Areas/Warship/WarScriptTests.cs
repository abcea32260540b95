namespace Orvo.Server.Tests;

public sealed class WarScriptTests : IDisposable
{
    const string ScriptPath = "api/guild/event/warship_combat/warship_combat_battle";

    readonly TestServer _server = new();
    readonly WarScriptBuilder _film = new(new(3, "Long Patience", 120, 0, 40, 100), new(4, "Last Payday", 0, 0, 40, 100));

    public void Dispose() => _server.Dispose();

    /// <summary>The client moves no hull beside a shield's number, and asks of most keys only whether they are there.</summary>
    [Theory]
    [InlineData(500, 0, 30, 100, "param_shield=30 effect_size_shield=1")]
    [InlineData(2000, 0, 0, 100, "param_shield=shield_break effect_size_shield=1")]
    [InlineData(2000, 1000, 0, 90, "param_shield=shield_break param_hp=90 effect_size_shield=1 effect_size_explosion=2")]
    [InlineData(0, 400, 0, 96, "param_hp=96 effect_size_explosion=1")]
    [InlineData(0, 4000, 0, 0, "param_hp=ship_break effect_size_explosion=3")]
    public async Task AHitNamesOnlyWhatItHasChanged(int shieldDamage, int hullDamage, int shield, int hull, string expected)
    {
        _film.FireMainCannon(WarSide.Own, new ShipHit(shieldDamage, hullDamage, shield, hull));
        var script = await Fetch();

        Assert.Equal("player=1 effect=attack_main param_main=fire", Step(script, 1));
        Assert.Equal("player=2 effect=deffence_main " + expected, Step(script, 2));
    }

    [Fact]
    public async Task OneStepIsFilledUpAndTheSubCannonIsKnownByTheMissingMain()
    {
        _film.ChargeCannons(WarSide.Enemy, main: 20, sub: 60);
        var script = await Fetch();

        Assert.Equal("player=2 effect=power_up param_sub=60", Step(script, 1));
        Assert.Equal("player=1", Step(script, 2));
    }

    [Fact]
    public async Task TheMainCannonsGaugeIsFullOnlyWhenNothingMoreGoesIn()
    {
        _film.ChargeCannons(WarSide.Own, main: 80, sub: 0);
        _film.ChargeCannons(WarSide.Own, main: 120, sub: 0);
        var script = await Fetch();

        Assert.Equal("player=1 effect=power_up param_main=40 param_sub=0", Step(script, 1));
        Assert.Equal("player=1 effect=power_up param_main=60 param_sub=0", Step(script, 2));
    }

    [Fact]
    public async Task LaunchedFightersHaveTheirPicturesAndCloaks()
    {
        _film.Launch(WarSide.Own, [new(2001), new(2014, IsCloaked: true)]);
        var script = await Fetch();

        Assert.Equal("player=1 effect=attack_vehicle effect_vehicle_num=2", Step(script, 1));
        Assert.Equal("1", (string?)script["variable"]!["p1_vehicle1_is_cl"]);
        Assert.EndsWith("/img/ship/fighter2014_m.png", (string?)script["image"]!["p1_vehicle[1]"]);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    [InlineData(-300, 0)]
    [InlineData(10000, 100)]
    public void OnlyAHullThatIsGoneShowsAsNothing(int points, int percent) => Assert.Equal(percent, WarScript.Percent(points, 10000));

    static string Step(JsonNode script, int turn) => string.Join(' ',
        from pair in script["variable"]!.AsObject()
        where pair.Key.StartsWith($"turn{turn}_", StringComparison.Ordinal) && !pair.Key.EndsWith("_text", StringComparison.Ordinal)
        select $"{pair.Key[(pair.Key.IndexOf('_') + 1)..]}={pair.Value}");

    async Task<JsonNode> Fetch()
    {
        var player = await TestPlayer.SignUp(_server);
        player.Edit(account => account.War.Script = _film.Build());
        return await player.Get(ScriptPath);
    }
}
