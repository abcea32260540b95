namespace Orvo.Presentation;

using Orvo.Engine;

/// <summary>On a canvas. Switched off, it gives the image its own picture back.</summary>
public sealed class AnimationCardPlayerImage : AnimationCardPlayer<Image>
{
    Picture? _own;
    bool _isShowing;

    protected override void Show(Picture picture)
    {
        if (Shown is not { } image)
            return;
        if (!_isShowing)
            (_own, _isShowing) = (image.sprite, true);
        image.sprite = picture;
    }

    protected override void OnDisabled()
    {
        if (_isShowing && Shown is { } image)
            image.sprite = _own;
        _isShowing = false;
    }
}
