namespace Orvo.Engine;

/// <summary>Cuts off all below that reaches out of the object's box.</summary>
public sealed class Mask : Component, IBranchStyle
{
    void IBranchStyle.Style(ref Branch branch) => branch.CutTo(Object);
}
