namespace Orvo.Engine;

/// <summary>
/// A file of the player's is there, and can't be opened. Whoever went on without it would write over it, so this ends the program. The
/// usual reason is a start as another user, which left files that only that one may read.
/// </summary>
public sealed class ForeignFileException(string path, Exception cause) : IOException(Explain(path), cause)
{
    public string File => path;

    /// <summary>The command that gives the whole folder back; null where there is none.</summary>
    public string? Remedy => RemedyFor(path);

    static string Explain(string path) => $"{path} can't be read. It seems to belong to another user."
        + (RemedyFor(path) is { } command ? $" To get the whole folder back: {command}" : "");

    static string? RemedyFor(string path) =>
        OperatingSystem.IsWindows() ? null : $"sudo chown -R {Environment.UserName} '{Path.GetDirectoryName(path)}'";
}
