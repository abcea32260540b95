namespace Orvo.Shared;

using System.Diagnostics;

/// <summary>Writes files so that they are never half there: whatever ends the program, or fills the disk, leaves the last complete one.</summary>
static class WholeFile
{
    const int SharingViolation = unchecked((int)0x80070020), UnableToRemoveReplaced = unchecked((int)0x80070497);

    /// <summary>The time for which a virus scanner may hold a file after it was written. Only Windows lets it keep others out.</summary>
    static readonly TimeSpan LongestScan = TimeSpan.FromMilliseconds(200);

    /// <param name="next">The path where the data is written first. Nobody else may write there at the same time.</param>
    /// <param name="flush">Waits for the disk, so that a power cut too leaves the old file or the new one.</param>
    /// <param name="isPrivate">Whether only its owner may read the file.</param>
    /// <param name="backup">The path where the version before is kept.</param>
    public static void Write(string path, string next, ReadOnlySpan<byte> data, bool flush, bool isPrivate = true, string? backup = null)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, BufferSize = 0 };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var file = new FileStream(next, options);
        try
        {
            using (file)
            {
                file.Write(data);
                file.Flush(flush);
            }

            WaitForScan(() => Swap(next, path, backup));
        }
        catch (Exception)
        {
            TryDelete(next); // else a full disk fills up further
            throw;
        }
    }

    /// <summary>Does something with a file, and again as long as a scanner holds it. For reading, too.</summary>
    public static T WaitForScan<T>(Func<T> work)
    {
        long begin = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                return work();
            }
            catch (Exception e) when (OperatingSystem.IsWindows() && IsHeld(e) && Stopwatch.GetElapsedTime(begin) < LongestScan)
            {
                Thread.Sleep(10);
            }
        }
    }

    static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Whoever hears of the failure must hear why writing has failed.
        }
    }

    static bool IsHeld(Exception e) => e is UnauthorizedAccessException || e.HResult is SharingViolation or UnableToRemoveReplaced;

    static bool Swap(string next, string path, string? backup)
    {
        if (backup != null && File.Exists(path))
            File.Replace(next, path, backup);
        else
            File.Move(next, path, overwrite: true);
        return true;
    }
}
