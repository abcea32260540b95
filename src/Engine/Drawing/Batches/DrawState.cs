namespace Orvo.Engine;

using SkiaSharp;

/// <summary>All that must be equal for surfaces to share a draw call.</summary>
/// <param name="Space">Which of the frame's matrices places the corners.</param>
/// <param name="Clip">Cuts them off; in pixels of the window.</param>
readonly record struct DrawState(Shader Shader, uint Texture, int Space, SKRectI Clip, MaterialValues? Values);
