namespace Orvo.Engine;

/// <summary>All that must be equal for surfaces to share a draw call.</summary>
/// <param name="Space">The number of the matrix that places the corners.</param>
/// <param name="Clip">The part of the window that may be drawn into, in pixels.</param>
readonly record struct DrawState(Shader Shader, uint Texture, int Space, SKRectI Clip, MaterialValues? Values)
{
    /// <summary>Compares states. It is asked for every surface, and much faster than what the compiler makes.</summary>
    public bool Is(Shader shader, uint texture, int space, SKRectI clip, MaterialValues? values) =>
        Shader == shader && Texture == texture && Space == space && Values == values && Clip == clip;

    public bool Equals(DrawState other) => Is(other.Shader, other.Texture, other.Space, other.Clip, other.Values);

    public override int GetHashCode() => HashCode.Combine(Shader, Texture, Space, Clip);
}
