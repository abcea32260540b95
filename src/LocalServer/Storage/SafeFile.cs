namespace Orvo.Server;

/// <summary>Files that are whole at every moment, whatever ends the program, and that only their owner reads. The version before is kept beside them.</summary>
static class SafeFile
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <exception cref="SaveException">The disk is full, or the folder is not ours.</exception>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        try
        {
            WholeFile.Write(path, path + ".new", bytes, flush: true, backup: path + ".old");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new SaveException(path, e);
        }
    }

    /// <summary>Opens a file for writing that nobody else can read.</summary>
    public static FileStream Open(string path, FileMode mode)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;
        var file = new FileStream(path, options);
        Protect(path);
        return file;
    }

    /// <summary>What <paramref name="read"/> makes of the file, or of the version before if the file is damaged.</summary>
    /// <exception cref="LoadException">One of them can't be read, or <paramref name="read"/> says that it must wait.</exception>
    public static T? Read<T>(string path, Func<byte[], T?> read, Action<string> log)
        where T : class
    {
        T? found = null;
        var damaged = new List<(string File, string Fault)>();
        foreach (string candidate in (string[])[path, path + ".old"])
        {
            Protect(candidate);
            Protect(path + ".old");
            if (ReadAll(candidate) is not { } bytes)
                continue;
            try
            {
                found = read(bytes) ?? throw new InvalidDataException("It holds nothing");
                break;
            }
            catch (Exception e) when (e is not LoadException)
            {
                damaged.Add((candidate, e.Message));
            }
        }

        // Only now is it certain that neither file has to wait.
        foreach (var (file, fault) in damaged)
            log($"{file} cannot be read: {fault} ({SetAside(file)})");
        return found;
    }

    /// <summary>Whether a file of this name, its copy or a damaged version of either is there.</summary>
    public static bool HasRemains(string path) =>
        Path.GetDirectoryName(path) is { } folder && Directory.Exists(folder) && Directory.EnumerateFiles(folder, Path.GetFileName(path) + "*").Any();

    /// <returns>The file's bytes; null if there is none. To ask beforehand would not do: a folder that may not be entered seems to be empty.</returns>
    static byte[]? ReadAll(string path)
    {
        try
        {
            return WholeFile.WaitForScan(() => File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new LoadException(
                "This file of your game can't be read: {0}. Nothing is lost. Make sure that the file belongs to you, then start again.",
                File.Exists(path) ? path : Path.GetDirectoryName(path)!,
                e);
        }
    }

    /// <summary>Renames a damaged file. Left in its place, it would become the copy at the next write.</summary>
    /// <returns>What became of it, for the log.</returns>
    static string SetAside(string path)
    {
        string aside = path + ".damaged";
        for (int number = 2; Path.Exists(aside); number++)
            aside = $"{path}.damaged{number}";
        try
        {
            File.Move(path, aside);
            return "it is kept as " + aside;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "it cannot be moved aside: " + e.Message;
        }
    }

    /// <summary>Hides a file from other users: earlier versions left theirs open to all.</summary>
    static void Protect(string path)
    {
        try
        {
            if (!OperatingSystem.IsWindows() && File.Exists(path))
                File.SetUnixFileMode(path, OwnerOnly);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Some disks know no owners; the file is as good as before.
        }
    }
}
