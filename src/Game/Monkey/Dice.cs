namespace Orvo.Monkey;

static class Dice
{
    public static T Any<T>(this Random dice, IReadOnlyList<T> all) => all[dice.Next(all.Count)];
}
