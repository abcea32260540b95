namespace Orvo.Battle.Tests;

public sealed class ColliderTests
{
    [Theory]
    [InlineData("Enemy", 0.4f, true)]
    [InlineData("Enemy", 0.6f, false)]
    [InlineData("Player", 0, false)]
    public void ItHoldsTheTurnUntilTheOtherSideTouchesIt(string tag, float distance, bool isTouched)
    {
        var script = new ScriptMaker();
        script.Add(0, (0, 0));
        script.Add(1, (0, 0));
        using var player = new BattlePlayer(script.ToScript());
        var battle = player.Battle;
        player.Until(() => battle.Turn == 0);

        var result = new Blow(new ScriptReader(Json.Read("""{"tunid":1,"result":3,"v":60,"rhp":40,"rstk":1}"""), "result", battle.World.Log));
        Ball("Player", 0).SetBattleCard(battle, result, battle.GetCard(0)!, battle.GetCard(1)!);
        Ball(tag, distance);
        Ball(tag, -distance);
        player.World.Run(3);
        Assert.Equal(isTouched ? (0.4f, 0) : (1, 1), (battle.GetCard(1)!.hp_bar.LocalScale.X, battle.Weapons.CoroutineCount.Count));

        static BattleCollider Ball(string tag, float depth) => new SceneObject("Ball") { Tag = tag, Position = new Vector3(0, 0, depth) }.Add<BattleCollider>();
    }
}
