namespace Orvo.Whirrell;

/// <summary>
/// A veil whose colour changes with every frame, and begins again when its wall jumps back. The colours lie far above 1;
/// only drawing clamps them.
/// </summary>
public abstract class WhirrellWallOverlay(string wall, float startAlpha, float direction) : Component
{
    /// <summary>The change from one frame to the next.</summary>
    public Color alpha = new(0, 0, 0, 0.005f);

    SceneObject? _refObj;
    SurfaceRenderer? _renderer;

    Color StartColor => new(122, 273, 200, startAlpha);

    protected override void OnStart()
    {
        _refObj = World.All<WhirrellBgWall>().FirstOrDefault(strip => strip.Object.Name == wall)?.Object;
        _renderer = Object.Get<SurfaceRenderer>();
        _renderer?.color = StartColor;
    }

    protected override void OnUpdate()
    {
        if (_renderer == null)
            return;
        var now = _refObj.Live?.Position.X == 0 ? StartColor : _renderer.color;
        _renderer.color = new Color(now.R + direction * alpha.R, now.G + direction * alpha.G, now.B + direction * alpha.B, now.A + direction * alpha.A);
    }
}

public sealed class WhirrellBgWallAlpha() : WhirrellWallOverlay("Wall0", startAlpha: 0, direction: 1);

public sealed class WhirrellBgWallAlphaFade() : WhirrellWallOverlay("Wall5", startAlpha: 255, direction: -1);
