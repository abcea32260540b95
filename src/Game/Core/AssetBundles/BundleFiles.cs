namespace Orvo.AssetBundles;

using System.Globalization;
using System.IO.Hashing;
using System.Text;

/// <summary>Reads and writes the copies of bundles on any thread. Beside each stands the checksum of the version that it was loaded for.</summary>
sealed class BundleFiles
{
    readonly string _folder = AssetBundleManager.CachePath;
    readonly World _world = World.Current;
    readonly DateTime _now = World.Current.Clock.Now.UtcDateTime;

    /// <returns>Null when there is no copy of this version, or a damaged one.</returns>
    public AssetBundle? Read(string name, string crc)
    {
        if (ReadCrc(name) != crc)
            return null;
        try
        {
            byte[] bytes = File.ReadAllBytes(Path.Combine(_folder, name));
            if (uint.TryParse(crc, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint sum) && Crc32.HashToUInt32(bytes) == sum)
                return AssetBundle.Read(name, bytes, Warn);
            Warn($"The copy of {name} is damaged: it is loaded again");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Warn($"The copy of {name} can't be read: {e.Message}");
        }

        return null;
    }

    /// <summary>Finds the files of the cache folder that can be reached.</summary>
    public string[] Find(string pattern, bool withSubfolders = true)
    {
        try
        {
            // Links are left out: they may lead in a circle, or to files that are not ours to delete.
            var options = new EnumerationOptions { RecurseSubdirectories = withSubfolders, AttributesToSkip = FileAttributes.ReparsePoint };
            return Directory.GetFiles(_folder, pattern, options);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Warn($"The copies of bundles can't be listed: {e.Message}");
            return [];
        }
    }

    /// <summary>Reads the checksum of a copy. Empty when there is none.</summary>
    public string ReadCrc(string name)
    {
        string path = Path.Combine(_folder, $"{name}.crc");
        try
        {
            if (!File.Exists(path))
                return "";
            string crc = File.ReadAllText(path).Trim('\r', '\n');
            NoteUse(path);
            return crc;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Warn($"{path} can't be read: {e.Message}");
            return "";
        }
    }

    /// <summary>Writes a copy. The checksum comes last: without it, or with an older one, the copy doesn't count.</summary>
    /// <returns>The bundle, also when there will be no copy of it. Null when it is none.</returns>
    public AssetBundle? Keep(string name, string crc, byte[] bytes)
    {
        string path = Path.Combine(_folder, name);
        try
        {
            SafeFile.Write(path, bytes, flush: false); // the checksum tells a copy that a power cut has spoilt
            SafeFile.Write($"{path}.crc", [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(crc)], flush: false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Warn($"There will be no copy of {name}: {e.Message}");
        }

        return AssetBundle.Read(name, bytes, Warn);
    }

    /// <summary>Notes that a copy was used, which most disks don't do themselves. Where only others may write, the copies serve all the same.</summary>
    void NoteUse(string path)
    {
        try
        {
            File.SetLastAccessTimeUtc(path, _now);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It only counts for what nobody has used for a month.
        }
    }

    void Warn(string message) => _world.Jobs.Post(() => _world.Log.Warning(message));
}
