namespace Orvo.Server;

/// <summary>Files that are whole at every moment, whatever ends the program. The version before is kept beside them.</summary>
static class SafeFile
{
    /// <exception cref="SaveException">The disk is full, or the folder is not ours.</exception>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var written = path + ".new";
            using (var file = File.Create(written))
                file.Write(bytes);
            if (File.Exists(path))
                File.Replace(written, path, path + ".old");
            else
                File.Move(written, path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new SaveException(path, e);
        }
    }

    /// <summary>What <paramref name="read"/> makes of the file, or of the version before if the file is damaged.</summary>
    public static T? Read<T>(string path, Func<byte[], T?> read, Action<string> log)
        where T : class
    {
        foreach (var candidate in (string[])[path, path + ".old"])
        {
            if (!File.Exists(candidate))
                continue;
            try
            {
                if (read(File.ReadAllBytes(candidate)) is { } content)
                    return content;
            }
            catch (Exception e)
            {
                log($"{candidate} cannot be read: {e.Message}");
            }
        }
        return null;
    }
}
