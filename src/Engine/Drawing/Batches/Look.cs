namespace Orvo.Engine;

/// <summary>All that must be equal for surfaces to share a draw call.</summary>
/// <param name="Space">Which of the frame's matrices places the corners.</param>
/// <param name="Clip">Which of the frame's clips cuts them off.</param>
readonly record struct Look(Shader Shader, uint Texture, int Space, int Clip, MaterialValues? Values);
