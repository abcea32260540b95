namespace Orvo.Engine;

/// <summary>One of the small pictures of <see cref="Particles"/>.</summary>
struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, Size, Rotation, Spin;
}
