namespace Orvo.Monkey;

/// <summary>Chooses at random from a list.</summary>
static class Dice
{
    public static T Any<T>(this Random dice, IReadOnlyList<T> all) => all[dice.Next(all.Count)];
}
