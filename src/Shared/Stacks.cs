namespace Orvo.Shared;

/// <summary>Finds the cost and the accuracy of a stack of units.</summary>
static class Stacks
{
    /// <summary>The number of units that cost 1 together, and strike with the card's own accuracy.</summary>
    public const int PlainUnits = 10;

    /// <summary>The most units in one place of a formation.</summary>
    public const int MostInFormationPlace = 40;

    /// <summary>The most units on a whole grid.</summary>
    public const int MostInAll = 180;

    const int UnitsOfOnePrice = 5;

    /// <summary>Finds the cost of a stack. Units 11 to 15 add 1 each, 16 to 20 add 2 each, and so on.</summary>
    public static int CalcStackCost(int stackNum)
    {
        var (groups, rest) = Math.DivRem(Math.Max(0, (long)stackNum - PlainUnits), UnitsOfOnePrice);
        return int.CreateSaturating(1 + UnitsOfOnePrice * groups * (groups + 1) / 2 + rest * (groups + 1));
    }

    /// <summary>Finds the accuracy of a stack: each unit more than ten adds 2, each one less takes 2.</summary>
    public static int CalcStackAcc(int baseAcc, int stackNum) => baseAcc + 2 * (stackNum - PlainUnits);
}
