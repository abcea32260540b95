namespace Orvo.Host;

/// <summary>
/// Keeps a second program off a data folder: each would overwrite what the other has saved. The system holds the lock, so it
/// ends with the program however that ends, and the file that is left means nothing.
/// </summary>
static class FolderLock
{
    /// <summary>The rights of the lock's file. Whoever may read it can hold the lock, and so keep the player out.</summary>
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>The codes for "somebody else holds it" on Linux, macOS and Windows.</summary>
    static readonly int[] Taken = [11, 35, unchecked((int)0x80070020)];

    /// <returns>The lock, which holds the folder until it is disposed; null for a folder in which nothing can be saved anyway.</returns>
    /// <exception cref="ForeignFileException">The lock belongs to another user.</exception>
    /// <exception cref="IOException">Another program has it.</exception>
    public static IDisposable? Take(string folder)
    {
        string path = Path.Combine(folder, "lock");
        try
        {
            Directory.CreateDirectory(folder);
            return Open(path);
        }
        catch (IOException e) when (IsTaken(e))
        {
            throw new IOException($"the game is already running with the data in {folder}", e);
        }
        catch (UnauthorizedAccessException e) when (IsThere(path))
        {
            throw new ForeignFileException(path, e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool IsTaken(Exception e) => Taken.Contains(e.HResult);

    /// <summary>Opens the lock's file for writing, which only its owner may.</summary>
    static FileStream Open(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.ReadWrite, Share = FileShare.None };
        if (OperatingSystem.IsWindows())
            return new FileStream(path, options);
        options.UnixCreateMode = OwnerOnly;
        try
        {
            // An earlier version has left it open to all readers. It is closed to them even if one of them holds it now.
            File.SetUnixFileMode(path, OwnerOnly);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // There is none yet, or the disk knows no owners.
        }

        return new FileStream(path, options);
    }

    /// <summary>Tells whether there is a file. A folder that can't be looked into counts as one that has it.</summary>
    static bool IsThere(string path)
    {
        try
        {
            _ = File.GetAttributes(path);
            return true;
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
    }
}
