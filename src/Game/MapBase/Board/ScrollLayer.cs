namespace Orvo.MapBase;

using SkiaSharp;

/// <summary>A picture that runs over a tile. It moves its own part of the picture, so that neighbours share a draw call.</summary>
sealed class ScrollLayer : Component
{
    Quad _quad = null!;
    Vector2 _speed;

    /// <summary>Shows the layer. It stays off without a picture, or when the page wants no such layer.</summary>
    public void Show(Picture? picture, PieceScroll? scroll, int order)
    {
        if (picture == null || scroll == null)
            return;
        _speed = new Vector2(scroll.X, scroll.Y);
        _quad = Object.Get<Quad>()!;
        _quad.texture = picture;
        _quad.order = order;
        _quad.color = scroll.Color.WithAlpha(scroll.Color.A * scroll.Power);
        Object.IsActive = true;
    }

    protected override void OnAnimate() => _quad.Part = SKRect.Create((float)(_speed.X * Clock.Time % 1), (float)(_speed.Y * Clock.Time % 1), 1, 1);
}
