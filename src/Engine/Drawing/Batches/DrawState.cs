namespace Orvo.Engine;

/// <summary>All that must be equal for surfaces to share a draw call.</summary>
/// <param name="Space">Which of the frame's matrices places the corners.</param>
/// <param name="Clip">Cuts them off; in pixels of the window.</param>
readonly record struct DrawState(Shader Shader, uint Texture, int Space, SKRectI Clip, MaterialValues? Values)
{
    /// <summary>Asked for every surface: much faster than what the compiler makes.</summary>
    public bool Is(Shader shader, uint texture, int space, SKRectI clip, MaterialValues? values) =>
        Shader == shader && Texture == texture && Space == space && Values == values && Clip == clip;

    public bool Equals(DrawState other) => Is(other.Shader, other.Texture, other.Space, other.Clip, other.Values);

    public override int GetHashCode() => HashCode.Combine(Shader, Texture, Space, Clip);
}
