namespace Orvo.Art;

/// <summary>Shows a solid from one side, in a light from the upper left, with the side's colour glancing off what faces down and right.</summary>
sealed class SolidView
{
    static readonly Vector3 light = Vector3.Normalize(new(-0.55f, 0.72f, 0.5f));
    static readonly Vector3 rimSide = Vector3.Normalize(new(0.7f, -0.5f, -0.1f));

    readonly Matrix4x4 _turn;
    readonly float _scale, _distance;
    readonly SKColor _rim;

    /// <param name="yaw">The degrees that the machine is turned to the viewer's right.</param>
    /// <param name="pitch">The degrees that it is seen from above.</param>
    /// <param name="distance">The distance of the eye. Small numbers make strong perspective.</param>
    public SolidView(float yaw, float pitch, float roll, float scale, float distance, SKColor rim)
    {
        static float Radians(float degrees) => degrees * MathF.PI / 180;
        _turn = Matrix4x4.CreateRotationY(Radians(yaw)) * Matrix4x4.CreateRotationX(Radians(pitch)) * Matrix4x4.CreateRotationZ(Radians(roll));
        _scale = scale;
        _distance = distance;
        _rim = rim;
    }

    public Vector2 Project(Vector3 point)
    {
        var seen = Vector3.Transform(point, _turn);
        float near = _scale * _distance / (_distance - seen.Z);
        return new(seen.X * near, -seen.Y * near);
    }

    /// <summary>Finds how near a point is: larger for what is closer to the eye.</summary>
    public float Nearness(Vector3 point) => Vector3.Transform(point, _turn).Z;

    /// <summary>Finds the area that the solid covers in the picture.</summary>
    public SKRect Bounds(FacetSolid solid)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in solid.Facets.SelectMany(facet => facet.Corners))
        {
            var point = Project(corner);
            low = Vector2.Min(low, point);
            high = Vector2.Max(high, point);
        }
        return new(low.X, low.Y, high.X, high.Y);
    }

    public void Draw(Ink ink, FacetSolid solid)
    {
        Matrix4x4.Invert(_turn, out var back);
        var eye = Vector3.Transform(new Vector3(0, 0, _distance), back);
        foreach (var facet in FacetOrder.BackToFront(solid.Facets, eye))
            Draw(ink.Canvas, facet);
    }

    /// <summary>Draws the shadow that the solid throws on level ground, as one soft patch.</summary>
    public void DrawShadow(Ink ink, FacetSolid solid, float ground, SKColor colour, float blur)
    {
        using var soft = Brush.Picture(silhouette: colour, blur: blur);
        ink.Canvas.SaveLayer(soft);
        using var fill = Brush.Fill(colour.WithAlpha(255));
        foreach (var facet in solid.Facets)
        {
            if (facet.Normal.Y <= 0.05f)
                continue;
            using var path = Outlined([.. facet.Corners.Select(corner => OnGround(corner, ground))]);
            ink.Canvas.DrawPath(path, fill);
        }
        ink.Canvas.Restore();
    }

    Vector3 OnGround(Vector3 point, float ground)
    {
        Matrix4x4.Invert(_turn, out var back);
        var fall = Vector3.TransformNormal(new(0.5f, -1, -0.18f), back);
        fall.Y = Math.Min(fall.Y, -0.5f);
        return point + fall * ((ground - point.Y) / fall.Y);
    }

    void Draw(SKCanvas canvas, Facet facet)
    {
        using var face = Outlined(facet.Corners);
        if (facet.Shining)
        {
            using var shine = Brush.Fill(facet.Colour);
            canvas.DrawPath(face, shine);
            return;
        }
        bool plated = facet.Patches.Count > 0;
        var colour = Shade(facet.Colour, facet.Normal).Darker(plated ? 0.34f : 0);
        using (var fill = Brush.Fill(colour)) canvas.DrawPath(face, fill);
        // Neighbours would leave a hairline between them.
        using (var seam = Brush.Line(colour, 0.7f)) canvas.DrawPath(face, seam);
        var box = face.Bounds;
        bool large = Math.Max(box.Width, box.Height) > 14;
        if (!plated && !large)
            return;
        canvas.Save();
        canvas.ClipPath(face, SKClipOperation.Intersect, antialias: true);
        foreach (var patch in facet.Patches)
            Draw(canvas, patch, facet.Normal);
        if (large)
            using (var fall = Brush.Gradient(new(box.Left, box.Top), new(box.Left + box.Width * 0.3f, box.Bottom),
                (Tones.Cream.Veil(0.1f), 0), (Tones.Cream.Veil(0), 0.4f), (Tones.Night.Veil(0.22f), 1)))
                canvas.DrawRect(box, fall);
        canvas.Restore();
    }

    void Draw(SKCanvas canvas, Patch patch, Vector3 normal)
    {
        using var path = Outlined(patch.Corners);
        using (var fill = Brush.Fill(patch.Shining ? patch.Colour : Shade(patch.Colour, normal))) canvas.DrawPath(path, fill);
        if (!patch.Shining)
            return;
        using var haze = Brush.Fill(patch.Colour.Veil(0.4f), 2.2f, SKBlendMode.Plus);
        canvas.DrawPath(path, haze);
    }

    SKColor Shade(SKColor colour, Vector3 normal)
    {
        var facing = Vector3.TransformNormal(normal, _turn);
        float bright = Math.Clamp((Vector3.Dot(facing, light) + 0.42f) / 1.42f, 0, 1);
        var lit = bright < 0.55f ? colour.Darker(0.8f).Mix(colour, bright / 0.55f) : colour.Mix(colour.Lighter(0.5f), (bright - 0.55f) / 0.45f);
        return lit.Mix(_rim, Math.Clamp(Vector3.Dot(facing, rimSide), 0, 1) * 0.34f);
    }

    SKPath Outlined(Vector3[] corners)
    {
        using var path = new SKPathBuilder();
        path.AddPoly([.. corners.Select(corner => (SKPoint)Project(corner))], true);
        return path.Detach();
    }
}
