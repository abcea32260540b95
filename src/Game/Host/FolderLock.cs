namespace Orvo.Host;

/// <summary>
/// Keeps a second program off a data folder: each would overwrite what the other has saved. The system holds the lock, so it
/// ends with the program however that ends, and the file that is left means nothing.
/// </summary>
static class FolderLock
{
    /// <summary>"Somebody else holds it" on Linux, macOS and Windows.</summary>
    static readonly int[] Taken = [11, 35, unchecked((int)0x80070020)];

    /// <returns>Holds the folder until it is disposed; null for a folder in which nothing can be saved anyway.</returns>
    /// <exception cref="IOException">Another program has it.</exception>
    public static IDisposable? Take(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException e) when (IsTaken(e))
        {
            throw new IOException($"the game is already running with the data in {folder}", e);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static bool IsTaken(Exception e) => Taken.Contains(e.HResult);
}
