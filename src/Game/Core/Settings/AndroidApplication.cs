namespace Orvo.Core;

/// <summary>The folders that the game may write to.</summary>
public static class AndroidApplication
{
    public static string InternalPersistentDataPath => World.The<DataFolder>().Path;

    public static string InternalTemporaryCachePath => Path.Combine(InternalPersistentDataPath, "Cache");

    public static string ExternalPersistentDataPath => InternalPersistentDataPath;

    public static string ExternalTemporaryCachePath => InternalTemporaryCachePath;
}
