namespace Orvo.Server;

/// <summary>A file could not be written; what was stored before is still there.</summary>
sealed class SaveException(string path, Exception cause) : Exception($"{path} cannot be written: {cause.Message}", cause);
