namespace Orvo.Engine;

using SkiaSharp;

/// <summary>Cuts off all below that reaches out of the object's box.</summary>
public sealed class Mask : Component, IBranchStyle
{
    void IBranchStyle.Style(ref Branch branch)
    {
        if (branch.Canvas is { } canvas)
            branch.Clip = SKRectI.Intersect(branch.Clip, SKRectI.Round(canvas.ToPixels(Object)));
    }
}
