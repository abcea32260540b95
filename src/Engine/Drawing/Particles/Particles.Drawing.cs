namespace Orvo.Engine;

using System.Runtime.InteropServices;

/// <summary>Draws each particle as a square that faces the camera.</summary>
public partial class Particles
{
    internal override void Draw(DrawView view)
    {
        if (_particles.Count == 0)
            return;
        var material = Material;
        ref readonly var place = ref Object.Matrix;
        var toSpace = free ? Matrix4x4.Identity : place;
        float scale = free ? 1 : place.ScaleX();
        var right = view.CameraPlace.X.AsVector3();
        var up = view.CameraPlace.Y.AsVector3();
        if (view.Canvas != null)
        {
            toSpace *= view.ToRaster;
            scale *= view.UnitPixels;
            right = Vector3.UnitX;
            up = -Vector3.UnitY;
        }

        var texture = view.FindTexture(this.texture, toSpace, new Vector2(frames, 1) * (size.Y * StartSizeFactor), repeats: false);
        if (!texture.IsReady)
            return;
        var surfaces = Add(view, material, texture, view.Canvas == null ? place.Translation : Vector3.Zero, _particles.Count);
        var last = endColor ?? color.WithAlpha(0);
        var particles = CollectionsMarshal.AsSpan(_particles);
        for (int i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            float share = particle.Age / particle.Life;
            float half = particle.Size * float.Lerp(1, endSize, share) * scale / 2;
            var middle = Vector3.Transform(particle.Position, toSpace);
            var (sine, cosine) = MathF.SinCos(particle.Rotation * MathF.PI / 180);
            var across = (right * cosine + up * sine) * half;
            var along = (up * cosine - right * sine) * half;
            if (stretch > 0)
                Stretch(Vector3.TransformNormal(particle.Velocity, toSpace) * (stretch / 2), right, up, half, out across, out along);

            ref var corners = ref surfaces[i];
            corners.TopLeft.Position = middle - across + along;
            corners.BottomLeft.Position = middle - across - along;
            corners.BottomRight.Position = middle + across - along;
            corners.TopRight.Position = middle + across + along;
            float opacity = fadeIn > 0 ? Math.Min(1, share / fadeIn) : 1;
            var picture = frames > 1 ? texture.Cut(SKRect.Create(MathF.Floor(share * frames) / frames, 0, 1f / frames, 1)) : texture.Uv;
            corners.Paint(picture, material.TintOf(Color.Lerp(color, last, share), opacity * view.Opacity));
        }
    }

    /// <summary>Finds the sides of a particle that is stretched along its way, as the camera sees it.</summary>
    static void Stretch(Vector3 way, Vector3 right, Vector3 up, float half, out Vector3 across, out Vector3 along)
    {
        float x = Vector3.Dot(way, right), y = Vector3.Dot(way, up), length = MathF.Sqrt(x * x + y * y);
        (x, y) = length > 1e-6f ? (x / length, y / length) : (0, 1);
        along = (right * x + up * y) * (half + length);
        across = (right * y - up * x) * half;
    }
}
