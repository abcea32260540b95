namespace Orvo.Engine;

/// <summary>The view of a camera: from where it sees, how wide, and onto which part of the screen. Space is left-handed, y up, z away.</summary>
/// <param name="View">The matrix from the world to the camera.</param>
/// <param name="Lens">The matrix from the camera to the screen, which reaches from -1 to 1 both ways.</param>
public readonly record struct Projection(Matrix4x4 View, Matrix4x4 Lens)
{
    const float Degree = MathF.PI / 180;

    /// <summary>
    /// The depth of a picture without perspective, behind and before the camera. Boards lie so flat under it that much of them is
    /// behind: nothing may be cut off there.
    /// </summary>
    const float BoardDepth = 1000;

    public Matrix4x4 ToScreen => View * Lens;

    public bool HasPerspective => Lens.M34 != 0;

    /// <param name="camera">The camera's place in the world.</param>
    /// <param name="fieldOfView">The degrees from the top to the bottom of the picture.</param>
    /// <param name="aspect">The width of the picture as a multiple of its height.</param>
    public static Projection Perspective(in Matrix4x4 camera, float fieldOfView, float aspect, float near = 0.1f, float far = 5000) => new(
        ViewOf(camera), Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(fieldOfView * Degree, aspect, near, far));

    /// <param name="halfHeight">The distance from the middle to the top of the picture, in units of the world.</param>
    public static Projection Orthographic(in Matrix4x4 camera, float halfHeight, float aspect) => new(
        ViewOf(camera), Matrix4x4.CreateOrthographicLeftHanded(2 * halfHeight * aspect, 2 * halfHeight, -BoardDepth, BoardDepth));

    /// <summary>
    /// Turns a point of the world into shares of the picture: (0,0) lower left, (1,1) upper right. Z is the distance from the camera,
    /// negative behind it.
    /// </summary>
    public Vector3 ToPicture(Vector3 point)
    {
        var seen = Vector4.Transform(point, ToScreen);
        float distance = DrawOrder.Distance(DrawOrder.SightOf(View), point);
        return seen.W == 0 ? new Vector3(0.5f, 0.5f, distance) : new Vector3(seen.X / seen.W / 2 + 0.5f, seen.Y / seen.W / 2 + 0.5f, distance);
    }

    /// <summary>Finds the line of sight through a point of the picture.</summary>
    public Ray RayThrough(Vector2 share)
    {
        Matrix4x4.Invert(ToScreen, out var fromScreen);
        var near = Unproject(fromScreen, new Vector3(share * 2 - Vector2.One, 0));
        var far = Unproject(fromScreen, new Vector3(share * 2 - Vector2.One, 0.9f));
        return new Ray(near, Vector3.Normalize(far - near));
    }

    static Vector3 Unproject(in Matrix4x4 fromScreen, Vector3 point)
    {
        var found = Vector4.Transform(point, fromScreen);
        return new Vector3(found.X, found.Y, found.Z) / found.W;
    }

    /// <summary>Makes the matrix from the world to the camera. Only place and direction count: a scaled parent must not squeeze the picture.</summary>
    static Matrix4x4 ViewOf(in Matrix4x4 camera)
    {
        var forward = new Vector3(camera.M31, camera.M32, camera.M33);
        var up = new Vector3(camera.M21, camera.M22, camera.M23);
        return Matrix4x4.CreateLookToLeftHanded(camera.Translation, forward, up);
    }
}
