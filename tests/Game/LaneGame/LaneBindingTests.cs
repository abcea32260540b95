namespace Orvo.Game.Tests;

using Orvo.Quest;

public sealed class LaneBindingTests
{
    [Fact]
    public void ValuesAreConvertedAndOddOnesPassedOver()
    {
        var game = new LaneTable("""
            {'Stage': {'MaxTime': '120', 'Time': [], 'TimeDwell': true, 'Lines': 9}, 'Urls': {'Result': 'r', 'x': null, 'y': {}, 'n': 1},
             'Container': null, 'PlayLog': 3, 'BattleState': 1, 'Random': {}, 'Hash': 'x', 'KeepAlive': 0,
             'Player': {'HandsMax': 2.5, 'AttackCoefficients': {'1': 100, '2': 80.5}, 'LifeAttackCoefficients': [1, null, {}, '2'], 'Deck': [1],
                        'CardsArray': [{'Uid': 1, 'CardSerial': 77, 'Skill': {'Targets': [4]}}, null, {'Uid': 3}]}}
            """).Game;

        Assert.Equal((120, 180, 1, 5), (game.Stage.MaxTime, game.Stage.Time, game.Stage.TimeDwell, game.Stage.Lines));
        Assert.Equal(["Result", "n"], game.Urls.Keys);
        Assert.Equal((BattleStateType.None, false, 2), (game.BattleState, game.KeepAlive, game.Player.HandsMax));
        Assert.Equal(80.5f, game.Player.AttackCoefficients[2]);
        Assert.Equal([1, 2], game.Player.LifeAttackCoefficients);
        Assert.Equal([(1, "77"), (0, ""), (0, "")], game.Player.Cards.Select(card => (card.Uid, card.CardSerial)));
        Assert.Equal([4], game.Player.DrawCard(0)!.Skill.Targets);
    }

    [Fact]
    public void ACardThatIsSaidToBeOnTheBoardCannotBePut()
    {
        var game = new LaneTable("{'Player': {'CardsArray': [{'ExistsOnStage': true, 'CostVisible': true, 'Image': null}, {}]}}").Game;
        Assert.Equal([(false, false), (true, false)], game.Player.Cards.Select(card => (game.Stage.CanPut(card, 0), card.CostVisible)));
    }

    [Theory]
    [InlineData("{'Stage': {'MaxTime': 'two'}}")]
    [InlineData("{'Stage': {'MaxTime': 1e300}}")]
    [InlineData("{'Stage': 5}")]
    [InlineData("{'Player': {'HandsMax': 2147483648}}")]
    [InlineData("{'Player': {'AttackCoefficients': {'near': 1}}}")]
    [InlineData("{'KeepAlive': 'perhaps'}")]
    public void ValuesThatCannotBeConvertedAreRefused(string setup) => Assert.Throws<FormatException>(() => new LaneTable(setup));

    [Fact]
    public void TheFirstValuesComeBackWhenACardIsDealt()
    {
        var player = new LaneTable("{'Player': {'CardsArray': [{'Def': 0.4, 'Atk': 10, 'CardType': 3, 'StackNum': 12, 'Acc': 80, 'Cost': 9}]}}").Game.Player;
        var card = player.Cards[0];
        card.Def = -3;
        card.Atk = 99;
        card.StackNum = 1;
        card.Skill.Effect = 50;
        card.LogAttackMax = 7;
        Assert.True(card.IsDead);

        Assert.Same(card, player.DrawCard(0));
        Assert.Equal((1, 120, 84, 3, 0, 7), (card.Life, card.Atk, card.Acc, card.Cost, card.Skill.Effect, card.LogAttackMax));
    }

    [Theory]
    [InlineData(0.3f, 3, 1)]
    [InlineData(2.7f, 1, 2)]
    [InlineData(0, 0, 1)]
    [InlineData(1e-20f, 100, 1)]
    public void ThePeriodDecidesHowOftenACardStrikes(float period, int attacks, int wait)
    {
        var card = new LaneTable().Card(isPlayer: true);
        card.AtkTime = period;
        Assert.Equal((attacks, wait, wait), (card.AtkNum, card.AtkWait, card.AtkWaitCounter));
    }
}
