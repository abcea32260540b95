namespace Orvo.Game.Tests;

using Orvo.Quest;

public sealed class LaneFightTests
{
    /// <summary>The attacker stands on line 0 of lane 1. Cells are written as line and lane, targets with their bias in percent.</summary>
    [Theory]
    [InlineData(0, 2, "21 31", "21:100")]
    [InlineData(0, 1, "21", "")]
    [InlineData(4, 3, "11 21", "11:100")]
    [InlineData(99, 3, "31", "31:100")]
    [InlineData(1, 3, "10 11 12 13 21", "11:100 10:51 12:51")]
    [InlineData(2, 1, "11 21 31 41", "11:100 21:52 31:52")]
    [InlineData(3, 2, "10 20 21 22 31 41", "21:100 20:53 22:53 31:53")]
    [InlineData(8, 1, "10 12 21", "")]
    [InlineData(6, 2, "11 21 31", "21:54")]
    [InlineData(7, 1, "43 00 22", "00:100 22:100 43:100")]
    public void PatternsFindTheirTargets(int pattern, int range, string foes, string expected)
    {
        var table = new LaneTable("{'Player': {'SpecialCoefficients': {'Sweep': 51, 'Pierce': 52, 'SemiCircle': 53, 'Sniper': 54}}}");
        var attacker = table.Own(0, 1, $"'AtkAreaType': {pattern}, 'Range': {range}");
        foreach (string cell in foes.Split(' '))
            table.Foe(cell[0] - '0', cell[1] - '0');
        if (table.Stage.GetCard(1, 1) == null)
            table.Own(1, 1); // a friend is neither a target nor in the way

        var targets = new List<OpponentCard>();
        QuestOpponentCard.GetHostileCardList(table.Stage, attacker, targets);
        Assert.Equal(expected, string.Join(' ', targets.Select(target => $"{target.Card.Cell.Line}{target.Card.Cell.Row}:{target.Bias * 100:0}")));
    }

    [Theory]
    [InlineData("'IsHealer': true", "'IsLife': true", 600, 500)]
    [InlineData("'IsHealer': true, 'IsLife': true", "'IsMachine': true", 500, 505)]
    [InlineData("'IsRepairer': true", "'IsMachine': true", 550, 500)]
    [InlineData("'IsHealer': true, 'IsRepairer': true", "'IsMachine': true", 500, 500)]
    public void HealingGoesByTheHealedCardsAttack(string healerIs, string frontIs, float frontLife, float healerLife)
    {
        var table = new LaneTable("{'Enemy': {'RecoveryCoefficients': {'Heal': 50, 'Repair': 25}}}");
        QuestCard healer = table.Foe(4, 0, $"'Atk': 10, 'AtkTime': 1, {healerIs}"), front = table.Foe(3, 0, $"'Atk': 200, {frontIs}");
        healer.Def = front.Def = 500;
        table.Tick();
        Assert.Equal((frontLife, healerLife), (front.Life, healer.Life));
    }

    [Fact]
    public void AKilledCardStillStrikesAndLeavesWithTheNextTick()
    {
        var table = new LaneTable("""
            {'Player': {'AttackCoefficients': {'2': 80}}, 'Container': {'LimitGold': 1, 'Prob1': {'Drop': 100, 'Gold': 5}}}
            """);
        var own = table.Own(3, 0, "'Atk': 1250, 'Range': 2, 'AtkTime': 2");
        table.Tick(); // without a target nothing counts down
        var foe = table.Foe(4, 0, "'Atk': 100, 'AtkTime': 0.5");
        table.Tick();
        Assert.Equal((800, 1000), (own.Life, foe.Life));

        table.Tick();
        Assert.Equal((600, 0, true, true), (own.Life, foe.Life, foe.ExistsOnStage, own.IsCommitmentGoal));
        Assert.Equal((1, 1000, 4), (own.LogAttackCount, own.LogAttackMax, foe.LogAttackCount));

        table.Tick();
        Assert.Equal([foe], table.Game.Enemy.Deck);
        Assert.Equal((600, 1, 1), (own.Life, table.Game.Player.DestroyCardNum, table.Game.Container.PoolGold));
        Assert.EndsWith("ct cde", table.Logged);
    }

    [Theory]
    [InlineData(50, 80, 30, 95, 30)]
    [InlineData(90, 20, 30, 95, 70)]
    [InlineData(200, 0, 30, 95, 95)]
    [InlineData(50, 80, 0, 95, 0)]
    public void TheHitRateIsAccuracyLessEvasionWithinBounds(int accuracy, int evasion, int least, int most, int percent)
    {
        var table = new LaneTable($"{{'Player': {{'AccuracyRateMin': {least}, 'AccuracyRateMax': {most}}}}}");
        QuestCard own = table.Own(0, 0, $"'Acc': {accuracy}"), foe = table.Foe(1, 0, $"'Eva': {evasion}");
        for (int i = 0; i < 5000; i++)
            own.AttackCard(foe, 1);
        Assert.Equal(percent, own.LogAttackCount / 50.0, tolerance: percent == 0 ? 0 : 2);
    }

    [Theory]
    [InlineData(-25, 0, -25)]
    [InlineData(-14, 1, 6)]
    [InlineData(-4, 2, 6)]
    [InlineData(0, 2, 10)]
    public void AStackLosesUnits(float life, int units, float lifeAfter)
    {
        var table = new LaneTable();
        var stack = table.Own(0, 0, "'CardType': 3, 'StackNum': 3, 'Def': 10");
        stack.Def = life;
        table.Tick();
        Assert.Equal((units, lifeAfter, units > 0), (stack.StackNum, stack.Life, stack.ExistsOnStage));
    }

    [Fact]
    public void BonusesScaleOneUnitOfAStackAndSkillsReachBothSides()
    {
        var table = new LaneTable("{'Player': {'FactionSide': 1, 'FactionSideEffect': 10, 'FactionSideEffectParameter': ['Atk', 'Range', 'Nothing']}}");
        QuestCard foe = table.Foe(4, 3, "'Uid': 5, 'Atk': 100"), other = table.Foe(4, 2, "'Atk': 100");
        var stack = table.Card(isPlayer: true, """
            'Uid': 6, 'CardName': 'Crew', 'CardType': 3, 'StackNum': 10, 'Atk': 20, 'Attribute': 1, 'CoefPlanet': {'EnqueueText': 'Home'},
            'Skill': {'Parameter': 'Atk', 'Effect': -50, 'Targets': [5, 6], 'Comment': 'Half'}
            """);
        Assert.True(table.Stage.Put(stack, 0));
        Assert.Equal((110, 50, 100), (stack.Atk, foe.Atk, other.Atk));
        Assert.Equal(["Home", "[Crew] Half"], table.Game.UIManager.Messages.Select(message => message.Text));
    }

    [Theory]
    [InlineData("'Parameter': 'Effect'", 30, true)]
    [InlineData("'Parameter': 'Range'", 20, true)]
    [InlineData("'Parameter': 'Nothing'", 20, false)]
    [InlineData("'Parameter': 'Effect', 'Opportunity': 1", 20, false)]
    public void OnlySkillsOfKnownParametersAreTold(string skill, float effect, bool isTold)
    {
        var table = new LaneTable();
        var target = table.Own(1, 1, "'Uid': 5, 'Skill': {'Effect': 20}");
        table.Stage.Put(table.Card(isPlayer: true, $"'Skill': {{'Effect': 50, 'Targets': [5], {skill}}}"), 0);
        Assert.Equal((effect, isTold, isTold), (target.Skill.Effect, table.Game.UIManager.Messages.Count == 1, table.Sounds.Contains("se_battle_skill")));
    }

    [Fact]
    public void AVehicleStrikesAllEnemiesAndTakesNoCell()
    {
        var table = new LaneTable("{'Player': {'AttackCoefficients': {'1': 10}}}");
        QuestCard[] cards = [table.Foe(4, 0), table.Foe(1, 3), table.Own(0, 0)];
        var vehicle = table.Card(isPlayer: true, "'CardType': 2, 'Atk': 300");
        Assert.True(table.Stage.Put(vehicle, 0));
        Assert.Equal([700, 700, 1000], cards.Select(card => card.Life));
        Assert.Equal([vehicle], table.Game.Player.Deck);
        Assert.Equal((false, 1), (vehicle.ExistsOnStage, table.Stage.PutCount["vehicle"]));
    }

    /// <summary>Put, step, hit on the other side, and end.</summary>
    [Theory]
    [InlineData(true, "se_battle_trap_on se_factionbattle_switch se_battle_boss_gun_critical se_fusion_finish")]
    [InlineData(false, "se_evolve_eff1 se_cancel se_battle_attack se_battle_boss_gun_fire_p")]
    public void EachSideIsHeard(bool isPlayer, string expected)
    {
        var table = new LaneTable();
        Assert.True(table.Stage.Put(table.Card(isPlayer), 0));
        table.Pass(13);
        var fallen = isPlayer ? table.Own(2, 1) : table.Foe(2, 1);
        fallen.Def = 0;
        table.Tick();
        Assert.Equal(expected, string.Join(' ', table.Sounds.Distinct()));
    }

    [Theory]
    [InlineData("'Rarity': 1, 'Evolution': 3", 1610)]
    [InlineData("'OverrideDamage': true, 'Damage': 7", 1993)]
    [InlineData("'Rarity': 4", 2000)]
    public void ACardCrossesHurtsDwellsAndLeaves(string values, float enemyLife)
    {
        var table = new LaneTable();
        var card = table.Own(0, 2, values);
        table.Pass(11.9f);
        Assert.Equal((new Cell(3, 2), 2000), (card.Cell, table.Game.Enemy.Life));
        table.Pass(0.5f);
        Assert.Equal((new Cell(4, 2), enemyLife), (card.Cell, table.Game.Enemy.Life));
        table.Pass(1);
        Assert.Equal([card], table.Game.Player.Deck);
        Assert.Equal(("", enemyLife), (table.Board, table.Game.Enemy.Life));
    }

    [Theory]
    [InlineData(0, 0, 5, BattleStateType.Draw)]
    [InlineData(1, 0, 5, BattleStateType.Win)]
    [InlineData(-5, 1, 5, BattleStateType.Lose)]
    [InlineData(1, 1, 0, BattleStateType.Lose)]
    [InlineData(1, 0, 0, BattleStateType.Lose)]
    [InlineData(1, 1, 5, BattleStateType.None)]
    public void LivesAndTimeDecide(float own, float enemy, float time, BattleStateType outcome)
    {
        var table = new LaneTable();
        table.Game.Player.Life = own;
        table.Game.Enemy.Life = enemy;
        table.Stage.Time = time;
        table.Pass(1);
        Assert.Equal(outcome, table.Game.BattleState);
        Assert.Equal("lm le gs lm le" + (outcome == BattleStateType.None ? "" : " ge"), table.Logged);
    }

    [Theory]
    [InlineData(30.02f, 0.04f, "se_start_error")]
    [InlineData(29.9f, 0.04f, null)]
    [InlineData(10.01f, 0.04f, "se_battle_god_text")]
    [InlineData(9.5f, 0.04f, null)]
    [InlineData(0.03f, 0.04f, null)]
    [InlineData(5.1f, 0.2f, null)]
    public void TheEndIsCountedDown(float time, float step, string? label) => Assert.Equal(label, QuestSound.CountDown(30, time, step));

    [Fact]
    public void DropsFollowTheirWeightsUpToTheLimits()
    {
        var table = new LaneTable("""
            {'PlayLog': {'Enable': false},
             'Container': {'LimitBronze': 9999, 'LimitSilver': 9999, 'LimitGold': 2,
                           'Prob2': {'Drop': 50, 'Bronze': 6, 'Silver': 3, 'Gold': 1}, 'Prob3': {'Drop': 100}}}
            """);
        var container = table.Game.Container;
        foreach (int rarity in (int[])[0, 1, 2, 5])
        {
            var card = table.Card(isPlayer: false, $"'Rarity': {rarity}");
            for (int i = 0; i < 4000; i++)
                container.Pool(container.Prob(card, table.Game.Random));
        }

        Assert.InRange(container.PoolBronze, 1100, 1300);
        Assert.InRange(container.PoolSilver, 520, 680);
        Assert.Equal(2, container.PoolGold);
    }
}
