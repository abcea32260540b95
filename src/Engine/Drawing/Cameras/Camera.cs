namespace Orvo.Engine;

/// <summary>Shows things in space on a part of the screen.</summary>
public sealed class Camera : Component
{
    /// <summary>The angle of view in degrees, from the top to the bottom of the picture.</summary>
    public float fieldOfView = 60;

    /// <summary>The height of half the picture in units of the world, for a picture without perspective. 0 has perspective.</summary>
    public float size;

    /// <summary>The order of cameras. Those with a higher one draw over the others.</summary>
    public int order;

    /// <summary>The lower left corner of its part of the screen, as shares of the whole.</summary>
    public Vector2 corner;

    /// <summary>The size of that part, as shares of the whole.</summary>
    public Vector2 extent = Vector2.One;

    /// <summary>The layers whose objects it sees, with commas between. Without any it sees all that no other camera names.</summary>
    public string layers = "";

    /// <summary>The colour behind all that it sees.</summary>
    public Color background = Color.Clear;

    readonly Pose _pose = new();

    /// <summary>The part of the window that it fills, in real pixels.</summary>
    public SKRectI Viewport
    {
        get
        {
            var area = World.The<Display>().Layout.Area;
            return SKRectI.Round(new SKRect(
                area.Left + corner.X * area.Width,
                area.Bottom - (corner.Y + extent.Y) * area.Height,
                area.Left + (corner.X + extent.X) * area.Width,
                area.Bottom - corner.Y * area.Height));
        }
    }

    public Projection Projection => ProjectionFrom(Object.Matrix);

    /// <summary>Turns a point of the world into pixels of the window. Z is its distance, negative behind the camera.</summary>
    public Vector3 ToPixels(Vector3 point)
    {
        var view = Viewport;
        var share = Projection.ToPicture(point);
        return new Vector3(view.Left + share.X * view.Width, view.Bottom - share.Y * view.Height, share.Z);
    }

    /// <summary>Turns a point of the world into layout units of the screen, as <see cref="ScreenLayout"/> counts them.</summary>
    public Vector2 ToUnits(Vector3 point)
    {
        var pixels = ToPixels(point);
        return World.The<Display>().Layout.ToUnits(new Vector2(pixels.X, pixels.Y));
    }

    /// <summary>Finds the line of sight under a pixel of the window, such as the pointer's.</summary>
    public Ray RayAt(Vector2 pixel)
    {
        var view = Viewport;
        return Projection.RayThrough(new Vector2((pixel.X - view.Left) / view.Width, (view.Bottom - pixel.Y) / view.Height));
    }

    /// <summary>Finds the projection for drawing between two steps.</summary>
    internal Projection ProjectionBetween(float progress) => ProjectionFrom(_pose.Between(Object.Matrix, Clock.Step, progress));

    /// <summary>Whether the camera names this layer.</summary>
    internal bool Names(string layer)
    {
        if (layers.Length == 0 || layer.Length == 0)
            return false;
        foreach (var part in layers.AsSpan().Split(','))
        {
            if (layers.AsSpan(part).Trim().SequenceEqual(layer))
                return true;
        }

        return false;
    }

    Projection ProjectionFrom(in Matrix4x4 place)
    {
        var view = Viewport;
        float aspect = view.Width / (float)Math.Max(1, view.Height);
        return size > 0 ? Projection.Orthographic(place, size, aspect) : Projection.Perspective(place, Math.Clamp(fieldOfView, 1, 179), aspect);
    }
}
