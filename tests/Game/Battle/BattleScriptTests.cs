namespace Orvo.Battle.Tests;

using static BattleDefine;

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
        Assert.Equal((1, CARD_TYPE.CARD_TYPE_CHARACTER, 100), (script.Base.LastTurn, script.Card[0].Type, script.Unit[1].Life));
        Assert.Equal([0, 1], script.Deck.Cast<int>().Where(static unit => unit >= 0));
        Assert.Equal((0, 1), (script.Deck[0, 0, 0], script.Deck[1, 0, 0]));
        Assert.Empty(script.Scenario[1].Moves);
        Assert.Single(Assert.Single(script.Scenario[1].Deeds).Blows);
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
