namespace Orvo.Engine;

/// <summary>The system gives no window, or no OpenGL in it.</summary>
public sealed class NoWindowException(string reason) : Exception($"there is no window to draw in ({reason})");
