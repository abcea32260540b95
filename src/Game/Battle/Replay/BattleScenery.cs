namespace Orvo.Battle;

/// <summary>Keeps the picture behind the battle as large as the screen needs it. It hangs on the camera.</summary>
public sealed class BattleScenery : Component
{
    /// <summary>Degrees that it is made for. It grows when the camera sees more.</summary>
    const float View = 60;

    (ScreenLayout Screen, float View) _fitted;
    Picture? _picture;

    protected override void OnLateUpdate()
    {
        var screen = World.The<Display>().Layout;
        var quad = Object.Get<Quad>()!;
        float view = Math.Max(View, Object.Above<Camera>()!.fieldOfView);
        if (quad.texture is not { } picture || (screen, view) == _fitted && picture == _picture)
            return;
        (_fitted, _picture) = ((screen, view), picture);
        float height = 2 * Object.LocalPosition.Z * MathF.Tan(view / 2 * MathF.PI / 180);
        var seen = new Vector2(height * ScreenLayout.Width / screen.Height, height);
        var own = new Vector2(picture.Size.Width, picture.Size.Height);
        quad.size = own * Math.Max(seen.X / own.X, seen.Y / own.Y);

        // A flat window loses the picture's foot: what catches the eye is at its top.
        quad.pivot = new Vector2(0.5f, 1 - seen.Y / quad.size.Y / 2);
    }
}
