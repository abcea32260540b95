namespace Orvo.Engine;

using SkiaSharp;

/// <summary>All that must be equal for surfaces to share a draw call.</summary>
/// <param name="Space">Which of the frame's matrices places the corners.</param>
/// <param name="Clip">Cuts them off; in pixels of the window.</param>
readonly record struct DrawState(Shader Shader, uint Texture, int Space, SKRectI Clip, MaterialValues? Values)
{
    /// <summary>Asked for every surface: much faster than what the compiler makes.</summary>
    public bool Equals(DrawState other) => ReferenceEquals(Shader, other.Shader) && Texture == other.Texture && Space == other.Space
        && ReferenceEquals(Values, other.Values) && Clip == other.Clip;

    public override int GetHashCode() => HashCode.Combine(Shader, Texture, Space, Clip);
}
