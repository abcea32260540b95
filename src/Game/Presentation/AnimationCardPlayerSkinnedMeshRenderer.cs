namespace Orvo.Presentation;

/// <summary>Plays card pictures on the cards of shows, which have a rate of their own. A flat picture stands in for their bending models.</summary>
public sealed class AnimationCardPlayerSkinnedMeshRenderer : AnimationCardPlayer<Quad>
{
    public Quad? SkinnedMeshRenderer => Component;

    protected override void onFrameChanged(int frame) => setTexture(cachedTextures.ElementAtOrDefault(frame));
}
