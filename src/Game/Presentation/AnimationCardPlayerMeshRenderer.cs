namespace Orvo.Presentation;

using Orvo.Engine;

/// <summary>On things in space: flat pictures as well as models.</summary>
public sealed class AnimationCardPlayerMeshRenderer : AnimationCardPlayer<SurfaceRenderer>
{
    protected override void Show(Picture picture) => Shown?.Set("_MainTex", picture);
}
