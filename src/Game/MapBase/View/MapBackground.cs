namespace Orvo.MapBase;

using SkiaSharp;

/// <summary>The sky behind the board. It repeats so that it fills any window, and slides a little as the piece walks.</summary>
sealed class MapBackground : MapBase<MapManager>
{
    /// <summary>How far the sky slides with each cell that the piece has walked.</summary>
    const float SLIDE_VALUE = 5;

    /// <summary>The share of that way that the sky covers in a step.</summary>
    const float SlideShare = 0.2f;

    /// <summary>Width of the sky's picture.</summary>
    const float BASE_SCALE = 600;

    /// <summary>Width of a wide picture.</summary>
    const float BASE_SCALE_WIDE = 1200;

    /// <summary>Units a second that a wide sky drifts at speed 1.</summary>
    const float Drift = 12;

    Quad _sky = null!;
    string _key = "";
    float _scale, _speed;
    Vector2 _slide;

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        _sky = Object.Get<Quad>()!;
        bool hasWide = MapUtil.CheckImageKey("bg_img_wide");
        _scale = hasWide ? BASE_SCALE_WIDE : BASE_SCALE;
        _speed = Page.Text("is_bg_img_wide") == "1" ? Page.Float("bg_scroll_speed") ?? 1 : 0;
        _key = hasWide ? "bg_img_wide" : "bg_img_id";
        SetTexture();
    }

    public bool IsLoadImageComplete() => mapManager.Pictures.HasSettled(_key);

    protected override void OnUpdate() => Move();

    void SetTexture() => mapManager.Pictures.LoadImage(_key, picture =>
    {
        _sky.texture = picture;
        Move(); // before it is first drawn: the sides of a wide window take it in that size
        _sky.enabled = true;
    });

    void Move()
    {
        if (_sky?.texture is not { } picture)
            return;
        var camera = mapManager.MapCamera;
        var layout = World.The<Display>().Layout;
        float aspect = ScreenLayout.Width / layout.Height, width = camera.GetOrthographicRatio() * _scale * aspect;
        var tile = new Vector2(width, width * picture.Size.Height / picture.Size.Width);
        _sky.size = new Vector2(aspect, 1) * camera.Camera.size * 2.02f;
        _slide = Vector2.Lerp(_slide, Slide(camera.Object), SlideShare);

        var shown = _sky.size / tile;
        float drifted = (float)(Clock.Time * _speed * Drift % tile.X);
        _sky.Part = SKRect.Create((drifted - _slide.X) / tile.X, _slide.Y / tile.Y, shown.X, shown.Y);
    }

    Vector2 Slide(SceneObject camera)
    {
        var way = mapManager.MapParams.PlayerPosition - mapManager.MapPlayer.point;
        var right = camera.Right;
        var slide = (camera.Up * (way.x * right.X - way.y * right.Z) + right * (way.x * right.Z + way.y * right.X)) * SLIDE_VALUE;
        return new Vector2(slide.X, slide.Y);
    }
}
