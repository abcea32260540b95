namespace Orvo.Quest;

/// <summary>A cell of the cost bar.</summary>
public sealed class QuestCostCell : Component
{
    /// <summary>The cost that the player has.</summary>
    public Image Current = null!;

    /// <summary>What is left of it when the held card has been paid.</summary>
    public Image Left = null!;
}
