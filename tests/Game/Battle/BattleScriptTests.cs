namespace Orvo.Battle.Tests;

public sealed class BattleScriptTests
{
    const string Least = """
        {"variable":{"data":{"base":{"owner_user_id":1,"enemy_user_id":"2"},"card":[{"max_hp":"100","type":"9"}],
        "unit":[{"card_id":0},{"card_id":0,"init_hp":500}],
        "deck":[[[0,-1,0],"x"],[[1]]],"scenario":[{},{"move":[{"unid":0,"tx":7,"ty":0}],
        "action":[{"unid":0,"results":[{"tunid":"1","result":4,"rhp":0,"rstk":0},{"tunid":1}]},{"unid":"x"}]}]}}}
        """;

    [Fact]
    public void APoorScriptIsMadeWhole()
    {
        var script = new BattleScript(Least, new Log());
        Assert.Equal((1L, 1L, 100L), (script.Base["turn_num"].Value, script.Card[0]["type"].Value, script.Unit[1]["init_hp"].Value));
        Assert.Equal("[[[0,-1,-1,-1,-1,-1],[-1,-1,-1,-1,-1,-1],[-1,-1,-1,-1,-1,-1]],[[1,-1,-1,-1,-1,-1],[-1,-1,-1,-1,-1,-1],[-1,-1,-1,-1,-1,-1]]]",
            script.Deck.ToString());
        Assert.Empty(script.Scenario[1]["move"].Items);
        Assert.Equal(1, Assert.Single(script.Scenario[1]["action"].Items)["results"].Count);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"variable":{"data":{}}}""")]
    [InlineData("""{"variable":{"data":{"base":{},"unit":[{"card_id":3}]}}}""")]
    public void WithoutABattleInItAScriptIsRefused(string text) => Assert.Throws<FormatException>(() => new BattleScript(text, new Log()));

    [Fact]
    public void DamagedBattlesPlayOnOrAreRefused()
    {
        for (int seed = 0; seed < 4; seed++)
        {
            using var player = new BattlePlayer(DamagedScript.Spoil(BattlePlayer.Samples.Fight(seed), seed));
            player.Until(() => player.Battle.IsOver || player.IsRefused);
        }
    }
}
