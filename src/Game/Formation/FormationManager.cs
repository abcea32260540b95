namespace Orvo.Formation;

using Orvo.Editors;
using Orvo.Engine;

/// <summary>The screen on which the player arranges who goes exploring.</summary>
public sealed class FormationManager : Component
{
    /// <summary>What so many units of a stack cost in one place.</summary>
    public static int CalcStackCost(int stackNum) => Stacks.CalcStackCost(stackNum);

    /// <summary>The accuracy of so many units of a stack.</summary>
    public static int CalcStackAcc(int baseAcc, int stackNum) => Stacks.CalcStackAcc(baseAcc, stackNum);
}
