namespace Orvo.Engine;

using System.Text;

/// <summary>Files that are never half written: what is killed in the middle of a write leaves the last complete one.</summary>
public static class SafeFile
{
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public static void Write(string path, ReadOnlySpan<byte> data)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string next = $"{path}.{Environment.CurrentManagedThreadId}.next";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite; // some hold the player's account
        using (var file = new FileStream(next, options))
            file.Write(data);
        File.Move(next, path, overwrite: true);
    }
}
