/*
 * Checks the rules of the enemies' turn and of the player's turn on small boards drawn as text,
 * without a server. Board turns the drawing into a run and a plan, Play lets the enemies act once
 * and returns their actions in order, and the tests then look at the changed run. Rows are parted
 * by spaces and cells are written column_row from 1, so in "P..2 G###" the enemy stands on 4_1.
 */
namespace Orvo.Server.Tests;

public class OperationRuleTests
{
    /// <summary>P is the player, digits are enemies by their numbers.</summary>
    [Theory]
    [InlineData("P..2 G###", "move move attack damage", "2_1", 94)]
    [InlineData("P...2 G####", "move move", "3_1", 100)]
    [InlineData("P....2 G#####", "", "6_1", 100)]
    [InlineData("P#2 .#. ..G", "", "3_1", 100)]
    [InlineData("PT2 ... G##", "move move", "2_2", 100)]
    [InlineData("PG2", "", "3_1", 100)]
    [InlineData("P32 ... G##", "move move attack damage", "2_2", 94)]
    [InlineData("P8 G2", "attack damage", "2_2", 88)]
    public void EnemiesHuntThePlayerWithinFourSteps(string board, string actions, string cell, int hp)
    {
        // An enemy takes up to two steps and strikes only from a cell that shares a side: from 4_1
        // it goes to 2_1 and costs 6 HP. The four steps are counted along the way round walls, so
        // in "P#2 .#. ..G" an enemy two columns away stays. The trader, the G and other enemies
        // block the way too.
        var (run, plan) = Board(board);
        Assert.Equal(actions, Play(run, plan));
        Assert.Equal((cell, hp), ($"{run.Enemies[0].Cell}", run.Hp));
    }

    [Fact]
    public void TheTurnEndsWithTheBlowThatFellsThePlayer()
    {
        var (run, plan) = Board("2P3 G..");
        // Two enemies stand beside the player, but the first blow takes all 6 HP and the second
        // never comes.
        run.Hp = 6;
        Assert.Equal("attack damage", Play(run, plan));
    }

    [Fact]
    public void TheFarHealAndNewcomersArriveOnTheirTurns()
    {
        // Walls shut the player in and the enemy is too far off to hunt, so the six turns show
        // just healing and arrivals.
        var (run, plan) = Board("P#..........2 ##.......###G");
        run.Sector = 2;
        run.Enemies[0].LifeMax = 3;
        run.Revealed = [.. plan.Cells.Select(cell => $"{cell}")];
        // Two turns heal the enemy up to its LifeMax of 3, and the third has nothing left to heal.
        Assert.Equal(["recover", "recover", "", "item_appear", "appear", "boss_appear"], Enumerable.Range(0, 6).Select(_ => Play(run, plan)));
        Assert.Equal([(2, 3), (3, 2), (8, 4)], run.Enemies.Select(enemy => (enemy.Number, enemy.Life)));
        Assert.All(run.Enemies.Select(enemy => enemy.Cell).Append(run.Items[0].Cell), cell => Assert.True(cell.DistanceTo(run.Cell) >= 3));
    }

    [Theory]
    [InlineData("2_1 3_1 3_2", null, 100, true)]
    [InlineData("2_1 3_1 3_2 3_1", null, 100, false)]
    [InlineData("3_1", null, 100, false)]
    [InlineData("2_1 2_2", null, 100, false)]
    [InlineData("2_1 3_1 4_1", null, 100, false)]
    [InlineData("1_2 1_3", null, 100, false)]
    [InlineData("2_1 3_1", null, 3, true)]
    [InlineData("2_1 3_1", null, 2, false)]
    [InlineData("2_1 3_1", "4_1", 8, true)]
    [InlineData("2_1 3_1", "4_1", 7, false)]
    [InlineData("2_1", "4_1", 100, false)]
    [InlineData("2_1", "3_1", 100, false)]
    public void ATurnIsCheckedAsAWhole(string steps, string? target, int hp, bool isAllowed)
    {
        // A turn has at most three steps, and each costs 1 HP and must leave 1: two steps need 3.
        // An attack takes 5 more, so with two steps 8 HP suffice and 7 don't. The target must hold
        // an enemy and touch the last cell.
        var (run, plan) = Board("P..2 G#.. ....");
        run.Hp = hp;
        var turn = new PlayerTurn([.. steps.Split(' ').Select(cell => MapCell.Parse(cell)!.Value)], MapCell.Parse(target ?? ""));
        Assert.Equal(isAllowed, turn.IsAllowed(run, plan, energy: 0, battlePoints: 0));
        // The check must not move the player or take HP, even when the turn is allowed.
        Assert.Equal((hp, new MapCell(1, 1)), (run.Hp, run.Cell));
    }

    static (OperationRun, MapPlan) Board(string rows)
    {
        var marks = new MapPlan("", rows.Split(' '), "", 0, "", 0, "");
        // The cast to a nullable cell gives null when no T is drawn, where a plain default would
        // be a cell.
        var run = new OperationRun { Sector = 1, Cell = marks.Find('P').Single(), Trader = marks.Find('T').Cast<MapCell?>().FirstOrDefault() };
        // Sorted by number, so Enemies[0] is the lowest digit wherever it stands on the board.
        run.Enemies =
            [.. marks.Cells.Where(cell => char.IsDigit(marks[cell])).Select(cell => Foe.Create(marks[cell] - '0', cell, 1)).OrderBy(foe => foe.Number)];
        return (run, marks);
    }

    static string Play(OperationRun run, MapPlan plan)
    {
        var script = new TurnScript();
        new EnemyTurn(run, plan, new Dice(1), script).Play();
        return string.Join(' ', script.Fields.Where(field => field.Key.EndsWith("_action", StringComparison.Ordinal)).Select(field => field.Value));
    }
}
