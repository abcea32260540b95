namespace Orvo.Engine;

using System.Text;

/// <summary>Files that are never half written: what is killed in the middle of a write leaves the last complete one.</summary>
public static class SafeFile
{
    public static void Write(string path, string text, bool flush = true) => Write(path, Encoding.UTF8.GetBytes(text), flush);

    /// <param name="flush">Waits for the disk, so that a power cut too leaves the old file or the new one.</param>
    public static void Write(string path, ReadOnlySpan<byte> data, bool flush = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string next = $"{path}.{Environment.CurrentManagedThreadId}.next";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite; // some hold the player's account
        using (var file = new FileStream(next, options))
        {
            file.Write(data);
            file.Flush(flush);
        }

        File.Move(next, path, overwrite: true);
    }
}
