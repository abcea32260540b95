namespace Orvo.Engine;

/// <summary>
/// Lets all below count as standing where this object stands: a card with its life bar and number is wholly in front of the next
/// card or wholly behind it. Among each other they keep the order of the tree.
/// </summary>
public sealed class DepthGroup : Component, IBranchStyle
{
    void IBranchStyle.Style(ref Branch branch) => branch.Depth = Object;
}
