namespace Orvo.Battle.Tests;

using System.Text.Json.Nodes;
using Orvo.Gallery;
using static Orvo.Battle.BattleDefine;
using static Orvo.Battle.BattleDefine.EFFECT_TYPE;

public sealed class SkillTests
{
    const int Owner = 0, Friend = 1, Enemy = 2;

    /// <param name="shown">On the owner, his friend and the enemy: an effect, "mark" or "-".</param>
    [Theory]
    [InlineData(ATK_UP, 100, new[] { Owner, Friend }, "mark mark -")]
    [InlineData(ATK_UP, 50, new[] { Owner, Friend }, "SkillUpAttack SkillUpAttack -")]
    [InlineData(ATK_UP, 50, new[] { Friend }, "- mark -")]
    [InlineData(ATK_UP, 100, new[] { Enemy }, "- - SkillUpAttack")]
    [InlineData(BODY_GUARD, 50, new[] { Owner }, "SkillUpDefence - -")]
    [InlineData(SHIELD, 50, new[] { Owner }, "mark - -")]
    [InlineData(ASHKARN_DICTATOR, 100, new[] { Owner, Friend, Enemy }, "mark SkillDownDefence SkillDownDefence")]
    [InlineData(GLUDGE_OF_REVENGE, 100, new[] { Enemy }, "- - SkillDownDefence")]
    [InlineData(ATK_DOWN, 100, new[] { Enemy, Enemy, 99 }, "- - SkillDownAttack")]
    [InlineData(SELF_DESTRUCT, 100, new[] { Owner }, "- - -")]
    public void ASkillShowsOnItsTargets(EFFECT_TYPE skill, int chance, int[] targets, string shown)
    {
        using var player = Use(skill, chance, targets);
        var cards = ((int[])[Owner, Friend, Enemy]).Select(unit => player.Battle.GetCard(unit)!);
        Assert.Equal(shown, string.Join(' ', cards.Select(card => card.powerUpAnim.Exists ? "mark" : card.effect_obj.IsActive ? card.effect_anim.State : "-")));
    }

    [Fact]
    public void NoTwoSkillsLookAlike() =>
        Assert.Distinct(SkillLook.All.Values.Where(look => look.Emblem.Length > 0).Select(look => (look.Emblem, look.Aura, look.Hue)));

    [Fact]
    public void EachEffectHasItsState()
    {
        using var player = Use(SELF_DESTRUCT, 100, []);
        Assert.All(CardEffects.Places, effect => Assert.True(player.Battle.GetCard(Owner)!.effect_anim.Has(effect.Name)));
    }

    [Fact]
    public void ASkillForAWholeSideShowsOneEmblemAndLeavesNothingBehind()
    {
        var duel = new SampleDuel();
        duel.AddUse(DEF_UP, Owner, 100, [.. Enumerable.Range(0, DECK_X).Select(column => duel.AddCard(0, column))]);
        duel.AddCard(1, 0);
        using var player = new BattlePlayer(duel.ToScript());
        player.Until(() => player.Battle.Turn >= 2);
        Assert.Equal(player.Battle.GetCard(Owner)!.obj, Assert.Single(player.World.All<Flourish>()).Object.Parent);
        player.Until(() => !player.World.All<Flourish>().Any());
    }

    /// <summary>In the first and in the third turn a friend is strengthened, and both he and the enemy are weakened.</summary>
    [Fact]
    public void MarksGoWithTheirTurnAndCanComeAgain()
    {
        const int Weaken = 10002;
        var duel = new SampleDuel();
        duel.AddCard(0, 1);
        duel.AddCard(0, 2);
        duel.AddCard(1, 2);
        duel.AddUse(ATK_UP, Owner, 100, Friend);
        duel.AddUse((EFFECT_TYPE)Weaken, Owner, 100, Friend, Enemy);
        var script = JsonNode.Parse(duel.ToScript())!;
        var data = script["variable"]!["data"]!;
        var turns = data["scenario"]!.AsArray();
        turns.Add(new JsonObject());
        turns.Add(turns[1]!.DeepClone());
        turns.Add(new JsonObject());
        data["base"]!["turn_num"] = turns.Count - 1;

        using var player = new BattlePlayer(script.ToJsonString(), speed: 0);
        player.Battle.AddSkillList = AdditionalSkill.AllIn(Json.Read($$"""[{"effect_type":{{Weaken}},"is_powerdown":"true"}]"""));
        Assert.Equal(["1 up, 2 down", "0 up, 0 down", "1 up, 2 down", "0 up, 0 down"], Enumerable.Range(1, turns.Count - 1).Select(turn =>
        {
            player.Until(() => player.Battle.Turn > turn);
            return $"{Count("Powerup")} up, {Count("Powerdown")} down";
        }));

        int Count(string mark) => player.World.All<Animator>().Count(animator => animator.Object.IsOn && animator.State == mark);
    }

    static BattlePlayer Use(EFFECT_TYPE skill, int chance, int[] targets)
    {
        var duel = new SampleDuel();
        duel.AddCard(0, 1);
        duel.AddCard(0, 2);
        duel.AddCard(1, 2);
        duel.AddUse(skill, Owner, chance, targets);
        var player = new BattlePlayer(duel.ToScript());
        player.Until(() => player.Battle.Turn >= 2);
        return player;
    }
}
