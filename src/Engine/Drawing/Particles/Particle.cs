namespace Orvo.Engine;

using System.Numerics;

struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, Size, Turn, Spin;
}
