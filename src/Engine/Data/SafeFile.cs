namespace Orvo.Engine;

using System.Text;
using Orvo.Shared;

/// <summary>Writes files so that they are never half there: a program that is killed meanwhile leaves the last complete one, and the next write replaces its half.</summary>
public static class SafeFile
{
    public static void Write(string path, string text, bool flush = true) => Write(path, Encoding.UTF8.GetBytes(text), flush);

    /// <param name="flush">Waits for the disk, so that a power cut too leaves the old file or the new one.</param>
    public static void Write(string path, ReadOnlySpan<byte> data, bool flush = true) =>
        WholeFile.Write(path, $"{path}.next", data, flush);
}
