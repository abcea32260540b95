namespace Orvo.Core;

/// <summary>
/// Notes in small files that a screen has begun something risky, until it has gone well: what is still there at the next
/// start has ended the program.
/// </summary>
public static class LogManager
{
    const int LOG_MAX = 20;

    /// <summary>The kinds of notes, each with a file of its own.</summary>
    public enum LogType
    {
        Swf,
        Crash,
        Scene,
    }

    /// <param name="log">The note, without commas and braces: "{BattleStart 6.0.2,Formation 6.0.2,}" is what a file looks like.</param>
    public static void AddLog(LogType logType, string log)
    {
        string text = GetLogFileString(logType);
        int count = text.Count(',');
        if (count >= LOG_MAX)
            text = "{" + text[(text.IndexOf(',') + 1)..];
        WriteFile(PathOf(logType), $"{(count == 0 ? "{" : text.Replace("}", ""))}{EntryOf(log)},}}");
    }

    /// <summary>Removes a note. If there are several equal ones, it is the latest.</summary>
    public static void RemoveLog(LogType logType, string log)
    {
        string text = GetLogFileString(logType), entry = EntryOf(log) + ",";
        int start = text.LastIndexOf(entry, StringComparison.Ordinal);
        if (start >= 0)
            WriteFile(PathOf(logType), text.Remove(start, entry.Length));
    }

    public static string GetLogFileString(LogType logType) => Exist(logType) ? ReadFile(PathOf(logType)) : "";

    public static void RemoveAllLog(LogType logType) => File.Delete(PathOf(logType));

    /// <returns>-1 when there is no file.</returns>
    public static int Count(LogType logType) => Exist(logType) ? GetLogFileString(logType).Count(',') : -1;

    public static bool Exist(LogType logType) => File.Exists(PathOf(logType));

    public static string ReadFile(string filepath)
    {
        try
        {
            return File.ReadAllText(filepath);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"{filepath} can't be read: {e.Message}");
            return "";
        }
    }

    public static void WriteFile(string filepath, string log)
    {
        try
        {
            SafeFile.Write(filepath, log);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning($"{filepath} can't be written: {e.Message}");
        }
    }

    static string PathOf(LogType logType) => Path.Combine(AndroidApplication.InternalPersistentDataPath, logType.ToString());

    /// <summary>Writes a note with the program's version, since notes of others say nothing about this one.</summary>
    static string EntryOf(string log) => $"{log} {SysdataPlugin.Instance.GetVersionName()}";
}
