namespace Orvo.Tween.RendererAction;

/// <summary>A second name of its base, which templates write as <c>RendererAction.TweenMeshRendererAction_SetTexture</c>.</summary>
public sealed class TweenMeshRendererAction_SetTexture : MeshRendererAction.TweenMeshRendererAction_SetTexture;
