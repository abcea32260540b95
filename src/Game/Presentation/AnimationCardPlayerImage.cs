namespace Orvo.Presentation;

/// <summary>Plays card pictures on a canvas. Switched off, it gives the image its own picture back.</summary>
public sealed class AnimationCardPlayerImage : AnimationCardPlayer<Image>
{
    public Image? Image => Component;

    protected override void onFrameChanged(int frame) => Image?.Override = IsRunning ? cachedSprites.ElementAtOrDefault(frame) : null;

    protected override void OnDisabled() => Image?.Override = null;
}
