namespace Orvo.Engine;

/// <summary>Tells a renderer that is drawn to whom to give its surfaces, and how it is being looked at.</summary>
sealed class DrawView(Batcher batcher, PictureTextures textures, GlyphCache glyphs, Shaders shaders)
{
    /// <summary>The pixels of a layout unit for shapes whose size on the screen says nothing.</summary>
    const int ShapeDetail = 4;

    Projection? _projection;
    Vector4 _sight;
    SKRectI _area;
    int _worldSpace;
    float _pixelsPerUnit;
    bool _hasPerspective;

    public Batcher Batcher => batcher;
    public PictureTextures Textures => textures;
    public GlyphCache Glyphs => glyphs;
    public Shaders Shaders => shaders;

    /// <summary>The material without code of its own.</summary>
    public Shader Plain { get; } = shaders.Find(Materials.Alpha);

    /// <summary>The part of the time to the next step that has gone by; see <see cref="Pose"/>.</summary>
    public float Progress { get; set; } = 1;

    /// <summary>The opacity that the groups round the renderer give it.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>The object of the <see cref="DepthGroup"/> round the renderer, if any.</summary>
    public SceneObject? Depth { get; set; }

    /// <summary>The canvas that is drawn; null for things in space.</summary>
    public Canvas? Canvas { get; private set; }

    /// <summary>The place of that canvas in the order of all that is drawn.</summary>
    public ulong CanvasOrder { get; private set; }

    /// <summary>The matrix from the world to the pixels of the canvas; see <see cref="Canvas.ToRaster"/>.</summary>
    public Matrix4x4 ToRaster { get; private set; }

    /// <summary>The pixels of the canvas in a layout unit.</summary>
    public float UnitPixels { get; private set; } = 1;

    /// <summary>The number of the matrix that brings the renderer's corners onto the screen.</summary>
    public int Space { get; private set; }

    /// <summary>The camera's place in the world. Things that always face it take its rotation.</summary>
    public Matrix4x4 CameraPlace { get; private set; }

    /// <summary>Starts the view of a camera.</summary>
    public void See(in Projection projection, SKRectI area)
    {
        _projection = projection;
        _area = area;
        Canvas = null;
        Space = _worldSpace = batcher.AddSpace(projection.ToScreen);
        CameraPlace = projection.View.Inverse();
        _sight = DrawOrder.SightOf(projection.View);
        _hasPerspective = projection.HasPerspective;
        _pixelsPerUnit = projection.Lens.M22 * area.Height / 2;
    }

    /// <summary>Starts the view of the canvases that no camera draws.</summary>
    public void SeeFlat(SKRectI area)
    {
        _projection = null;
        _area = area;
        Canvas = null;
    }

    /// <summary>Gets ready for what lies on a canvas, or again in space.</summary>
    public void Enter(Canvas? canvas)
    {
        Canvas = canvas;
        if (canvas == null)
        {
            Space = _worldSpace;
            return;
        }

        var ground = canvas.Ground;
        ToRaster = ground.ToRaster;
        UnitPixels = ground.Scale;
        Space = batcher.AddSpace(ground.ToScreen(_area, _projection));
        float distance = ground.inSpace ? DrawOrder.Distance(_sight, ground.Object.Position) : 0;
        CanvasOrder = DrawOrder.Key(canvas.order, distance);
    }

    /// <summary>
    /// Finds the place of something in the order of drawing: in space by its sorting number, then by its distance; on a canvas with
    /// the canvas.
    /// </summary>
    public ulong OrderOf(int sorting, Vector3 position) =>
        Canvas == null ? DrawOrder.Key(sorting, DrawOrder.Distance(_sight, Depth?.Position ?? position)) : CanvasOrder;

    /// <summary>Finds the texture for a picture of this extent. Without a picture it is white.</summary>
    public TextureArea FindTexture(Picture? picture, in Matrix4x4 place, Vector2 extent, bool repeats)
    {
        if (picture == null)
            return textures.White;
        float unit = PixelsAt(place.Translation) * place.ScaleX();
        var shown = new SKSize(MathF.Abs(extent.X) * unit, MathF.Abs(extent.Y) * unit);
        return picture is ShapePicture shape ? FindShape(shape, shown) : textures.Find(picture, shown, unit, repeats);
    }

    /// <summary>Finds the texture for a picture that is bent or laid over others, in its full size.</summary>
    public TextureArea FindWhole(Picture? picture, bool repeats) => picture switch
    {
        null => textures.White,
        ShapePicture shape => FindShape(shape, new SKSize(shape.Size.Width * ShapeDetail, shape.Size.Height * ShapeDetail)),
        _ => textures.Find(picture, new SKSize(picture.Size.Width, picture.Size.Height), repeats: repeats),
    };

    /// <summary>
    /// Finds the texture for a shape. In space the size changes all the time, so shapes are made in a few sizes only, each half as
    /// large again as the one before. One that reaches beyond the screen is never seen whole, and needs no more pixels than that.
    /// </summary>
    TextureArea FindShape(ShapePicture shape, SKSize shown)
    {
        float wanted = Math.Max(shown.Width / shape.Size.Width, shown.Height / shape.Size.Height);
        float most = Math.Max(_area.Width, _area.Height) / (float)Math.Max(shape.Size.Width, shape.Size.Height);
        float scale = MathF.Pow(1.5f, MathF.Ceiling(MathF.Log(Math.Max(0.1f, Math.Min(wanted, most)), 1.5f)));
        int margin = shape.MarginFor(scale);
        float width = shape.Size.Width * scale + 2 * margin, height = shape.Size.Height * scale + 2 * margin;
        var area = textures.Find(shape, new SKSize(width, height), scale);
        return area with { Uv = area.Cut(new SKRect(margin / width, margin / height, 1 - margin / width, 1 - margin / height)) };
    }

    /// <summary>Finds how many pixels a unit covers at a place. On a canvas, places are in pixels already.</summary>
    float PixelsAt(Vector3 position)
    {
        if (Canvas != null)
            return 1;
        return _hasPerspective ? _pixelsPerUnit / Math.Max(0.1f, DrawOrder.Distance(_sight, position)) : _pixelsPerUnit;
    }
}
