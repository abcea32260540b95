namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>An enemy as a page or a reply describes it.</summary>
/// <param name="MoveRange">The enemy's steps in a turn: it has an action pip for each.</param>
sealed record EnemyRecord(int Index, CardRecord Card, int Life, int MoveRange, bool IsInvisible, bool IsDummy)
{
    public int LifeMax { get; init; }

    public string LoseComment { get; init; } = "";

    /// <summary>Reads an enemy from the page, which hides it by its cell.</summary>
    public static EnemyRecord Parse(MapValues page, int index, Point cell) => Read(page, index, $"map_enemy_visible{cell}");

    /// <summary>Reads an enemy from a reply, which hides it by its number.</summary>
    public static EnemyRecord ParseAppear(MapValues reply, int index) => Read(reply, index, $"p{index}_enemy_visible");

    static EnemyRecord Read(MapValues values, int index, string invisibleKey)
    {
        var card = new CardRecord
        {
            Name = values.Quoted($"p{index}_name") ?? "",
            Lvl = values.Text($"p{index}_lvl") ?? "",
            Capacity = values.Text($"p{index}_cost") ?? "",
            Comment = values.Quoted($"p{index}_encount_comment") ?? "",
        };
        int range = Math.Clamp(values.Int($"p{index}_move_range") ?? 0, 0, GOParams.LongestRange);
        return new EnemyRecord(index, card, values.Int($"p{index}_life") ?? 0, range, values.Hides(invisibleKey), values.GetKey($"enemy_dummy{index}"))
        {
            LifeMax = values.Int($"p{index}_life_max") ?? 0,
            LoseComment = values.Quoted($"p{index}_loser_comment") ?? "",
        };
    }
}
