namespace Orvo.Tween.SkinnedMeshRendererAction;

using Orvo.Presentation;

/// <summary>Puts the picture of the linkage <c>key</c> on the flat picture beside it, which stands in for a bending model.</summary>
public class TweenSkinnedMeshRendererAction_SetTexture : TweenSkinnedMeshRendererAction
{
    /// <summary>Whether the linkage is <c>key[index]</c>.</summary>
    public bool indexable;

    public int index { get; set => field = Math.Max(0, value); }

    protected string Linkage => indexable ? LinkedPictures.Linkage(key, index) : key;

    public override void Invoke()
    {
        if (cachedMainComponent is { } renderer)
            manager.ShowPicture<AnimationCardPlayerSkinnedMeshRenderer>(Linkage, renderer);
    }
}

/// <summary>Puts the picture into one material slot of a <see cref="LayeredQuad"/>.</summary>
public sealed class TweenSkinnedMeshRendererAction_SetTextureToSpecifiedMaterial : TweenSkinnedMeshRendererAction_SetTexture
{
    MaterialSlot[]? _materials;

    public int materialIndex { get; set => field = Math.Max(0, value); }

    public override void Invoke()
    {
        if (cachedMainComponent is { } renderer)
            _materials = this.ShowPictureInSlot<AnimationCardPlayerSkinnedMeshRenderer>(Linkage, renderer, materialIndex) ?? _materials;
    }

    protected override void OnDestroyed() => LinkedPictures.DropSlots(Object, _materials);
}
