namespace Orvo.Engine;

/// <summary>
/// The ground for images and texts: 320 units wide, y up, and as one thing in front of or behind others. Without a camera it
/// lies over all that cameras show. A canvas on another one only brings an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The pixels of a layout unit where a canvas stands in space and has no real ones.</summary>
    const float ScaleInSpace = 4;

    public int order;

    /// <summary>The camera that sees the canvas among the things in space, in its own part of the screen.</summary>
    public Camera? camera;

    /// <summary>Whether the canvas stands in space, where its object is, instead of before the camera.</summary>
    public bool inSpace;

    /// <summary>The real pixels of a layout unit on every screen. 0 takes as many as make the canvas 320 units wide.</summary>
    public float scaleFactor;

    Vector2 _fitted;

    /// <summary>The lowest canvas below this one, or this one.</summary>
    public Canvas Ground => Object.Parent?.Above<Canvas>()?.Ground ?? this;

    /// <summary>The real pixels of a layout unit.</summary>
    public float Scale => inSpace ? ScaleInSpace : Ground.scaleFactor > 0 ? Ground.scaleFactor : Layout.Scale;

    ScreenLayout Layout => Ground.camera is { IsDestroyed: false } seeing ? new ScreenLayout(seeing.Viewport) : World.The<Display>().Layout;

    /// <summary>The size of its part of the screen, in layout units.</summary>
    Vector2 Room => scaleFactor > 0 ? new Vector2(Layout.Area.Width, Layout.Area.Height) / scaleFactor : Layout.Size;

    /// <summary>Turns a point of the world, on this canvas, into pixels of the window.</summary>
    public Vector2 ToPixels(Vector3 point)
    {
        var ground = Ground;
        if (ground != this)
            return ground.ToPixels(point);
        var pixel = inSpace && camera.Exists ? camera.ToPixels(point) : Vector3.Transform(point, ToRaster);
        return new Vector2(pixel.X, pixel.Y);
    }

    /// <summary>Finds the upright rectangle round an object's box, in pixels of the window.</summary>
    public SKRect ToPixels(SceneObject item)
    {
        if (item.Box is not { } box)
            return SKRect.Empty;
        var min = box.Min;
        var max = box.Max;
        ref readonly var place = ref item.Matrix;
        Vector2 a = Corner(min.X, min.Y, place), b = Corner(max.X, min.Y, place), c = Corner(min.X, max.Y, place), d = Corner(max.X, max.Y, place);
        var least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new SKRect(least.X, least.Y, most.X, most.Y);

        Vector2 Corner(float x, float y, in Matrix4x4 matrix) => ToPixels(Vector3.Transform(new Vector3(x, y, 0), matrix));
    }

    /// <summary>Finds the point of the canvas under a pixel of the window, in the world. There is none where a canvas in space is not.</summary>
    public bool TryFind(Vector2 pixel, out Vector3 point)
    {
        if (inSpace && camera.Exists)
            return camera.RayAt(pixel).TryHit(Object.Position, Object.Forward, out point);
        point = Vector3.Transform(new Vector3(pixel, 0), ToRaster.Inverse());
        return true;
    }

    protected internal override void OnCreated() => Fit();

    protected internal override void OnUpdate()
    {
        if (_fitted != Room)
            Fit();
    }

    /// <summary>Whether it stands in space like other things, and every camera that sees its layer shows it.</summary>
    internal bool IsInSpaceForAll => Ground is { inSpace: true, camera: null };

    /// <summary>The matrix from the world to the pixels in which images and texts are made.</summary>
    internal Matrix4x4 ToRaster
    {
        get
        {
            float scale = Scale;
            var toCanvas = Object.Matrix.Inverse() * Matrix4x4.CreateScale(scale, -scale, scale);
            if (inSpace)
                return toCanvas;
            var area = Layout.Area;
            var min = Object.Box!.Min;
            return toCanvas * Matrix4x4.CreateTranslation(area.Left - min.X * scale, area.Bottom + min.Y * scale, 0);
        }
    }

    /// <summary>Makes the matrix from those pixels to the screen.</summary>
    /// <param name="area">The part of the window that is drawn into.</param>
    /// <param name="seen">The view of the camera that draws the canvas, if one does.</param>
    internal Matrix4x4 ToScreen(SKRectI area, in Projection? seen)
    {
        if (seen is { } projection && inSpace)
            return ToRaster.Inverse() * projection.ToScreen;

        // Before a camera, what turns out of the canvas gets smaller behind and larger in front.
        var flat = Matrix4x4.CreateOrthographicOffCenter(area.Left, area.Right, area.Bottom, area.Top, -1, 1);
        flat.M33 = flat.M43 = 0;
        if (seen is { HasPerspective: true, Lens: var lens })
            flat.M34 = 2 / (lens.M22 * area.Height);
        return flat;
    }

    void Fit()
    {
        _fitted = Room;
        if (inSpace || Ground != this)
            return;
        Object.EnsureBox().Size = _fitted;
    }
}
