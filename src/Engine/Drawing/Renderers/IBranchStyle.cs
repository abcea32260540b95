namespace Orvo.Engine;

/// <summary>A component that changes how its object and all below are drawn: groups that fade, masks that cut off.</summary>
interface IBranchStyle
{
    void Style(ref Branch branch);
}
