namespace Orvo.AssetBundles;

using System.Globalization;
using System.IO.Hashing;
using System.Text;

/// <summary>The copies of bundles on this machine. Beside each one stands the checksum of the version that it was loaded for.</summary>
public static partial class AssetBundleManager
{
    const int DaysKept = 32;

    /// <summary>Sounds are needed at every start, before any server is reached.</summary>
    static readonly string[] flushIgnorePrefixes = ["sound"];

    /// <summary>Made when it is missing. If that fails, the game goes on without copies.</summary>
    public static string CachePath
    {
        get
        {
            string path = Path.Combine(AndroidApplication.InternalPersistentDataPath, "AssetBundle");
            try
            {
                if (File.Exists(path))
                {
                    World.Current.Log.Warning($"{path} is a file: the folder of the copies takes its place");
                    File.Delete(path);
                }

                Directory.CreateDirectory(path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                World.Current.Log.Warning($"{path} can't be made: {e.Message}");
            }

            return path;
        }
    }

    /// <summary>Deletes what nobody has used for a month.</summary>
    public static void Flush()
    {
        var now = World.Current.Clock.Now.UtcDateTime;
        foreach (string crc in FindCopies("*.crc"))
        {
            string bundle = crc[..^".crc".Length];
            if (Array.Exists(flushIgnorePrefixes, prefix => Path.GetFileName(bundle).StartsWith(prefix, StringComparison.Ordinal)))
                continue;
            if (LastUse(crc) is not { } used || (now - used).Days < DaysKept)
                continue;
            Delete(crc);
            Delete(bundle);
        }
    }

    /// <summary>Forgets all bundles and deletes all copies, one file in each step.</summary>
    public static IEnumerator<Wait> Clear()
    {
        foreach (var bundle in State.AssetBundleData.Values)
            bundle.Close();
        State.AssetBundleData.Clear();
        foreach (string file in FindCopies("*", withSubfolders: false))
        {
            Delete(file);
            yield return Wait.Step;
        }

        State.LatestCrcs.Clear();
    }

    /// <summary>The files of the cache folder that can be reached.</summary>
    internal static string[] FindCopies(string pattern, bool withSubfolders = true)
    {
        try
        {
            // Links are left out: they may lead in a circle, or to files that are not ours to delete.
            var options = new EnumerationOptions { RecurseSubdirectories = withSubfolders, AttributesToSkip = FileAttributes.ReparsePoint };
            return Directory.GetFiles(CachePath, pattern, options);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"The copies of bundles can't be listed: {e.Message}");
            return [];
        }
    }

    static DateTime? LastUse(string path)
    {
        try
        {
            return File.GetLastAccessTimeUtc(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"{path} can't be looked at: {e.Message}");
            return null;
        }
    }

    /// <summary>The checksum beside the copy; empty when there is none.</summary>
    internal static string ReadCrc(string name)
    {
        string path = Path.Combine(CachePath, $"{name}.crc");
        try
        {
            if (!File.Exists(path))
                return "";
            string crc = File.ReadAllText(path).Trim('\r', '\n');
            File.SetLastAccessTimeUtc(path, World.Current.Clock.Now.UtcDateTime); // most disks don't note it themselves
            return crc;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Error($"{path} can't be read", e);
            return "";
        }
    }

    /// <returns>Null when there is no copy of this version, or a damaged one.</returns>
    static AssetBundle? ReadCopy(string name, string crc)
    {
        if (ReadCrc(name) != crc)
            return null;
        try
        {
            byte[] bytes = File.ReadAllBytes(Path.Combine(CachePath, name));
            if (uint.TryParse(crc, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint sum) && Crc32.HashToUInt32(bytes) == sum)
                return AssetBundle.Read(name, bytes);
            World.Current.Log.Warning($"The copy of {name} is damaged: it is loaded again");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"The copy of {name} can't be read: {e.Message}");
        }

        return null;
    }

    /// <summary>The checksum comes last: without it, or with an older one, the copy doesn't count.</summary>
    static void saveToLocal(string name, string crc, byte[] bytes)
    {
        string path = Path.Combine(CachePath, name);
        try
        {
            SafeFile.Write(path, bytes, flush: false); // the checksum tells a copy that a power cut has spoilt
            SafeFile.Write($"{path}.crc", [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(crc)], flush: false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"There will be no copy of {name}: {e.Message}");
        }
    }

    static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"{path} can't be deleted: {e.Message}");
        }
    }
}
