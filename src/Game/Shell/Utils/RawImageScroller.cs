namespace Orvo.Utils;

using SkiaSharp;

/// <summary>Moves the picture in the image beside it evenly, for backgrounds without an end.</summary>
public sealed class RawImageScroller : Component
{
    /// <summary>The speed in pictures a second, x right and y up.</summary>
    public Vector2 animationRate;

    public UpdateModeType updateMode;

    Vector2 _place;

    public Vector2 AnimationRate
    {
        get => animationRate;
        set => animationRate = value;
    }

    public UpdateModeType UpdateMode
    {
        get => updateMode;
        set => updateMode = value;
    }

    protected override void OnStart()
    {
        if (Object.Get<Image>()?.Part is { } part)
            _place = new Vector2(part.Left, 1 - part.Bottom);
    }

    protected override void OnUpdate()
    {
        var moved = _place + animationRate * updateMode.Delta(Clock);
        _place = new Vector2(Wrapped(moved.X), Wrapped(moved.Y));
        if (Object.Get<Image>() is { } image)
            image.Part = SKRect.Create(_place.X, 1 - _place.Y - image.Part.Height, image.Part.Width, image.Part.Height);
    }

    static float Wrapped(float place) => place > 1 ? 0 : place < 0 ? 1 : place;
}
