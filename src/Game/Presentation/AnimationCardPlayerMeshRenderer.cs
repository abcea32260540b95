namespace Orvo.Presentation;

/// <summary>Plays card pictures on things in space: flat pictures as well as models.</summary>
public sealed class AnimationCardPlayerMeshRenderer : AnimationCardPlayer<SurfaceRenderer>
{
    public SurfaceRenderer? MeshRenderer => Component;

    protected override void onFrameChanged(int frame) => setTexture(cachedTextures.ElementAtOrDefault(frame));
}
