namespace Orvo.Host;

/// <summary>Finds the files that come with the program: beside it, or in the repository that it was built in.</summary>
static class ProgramFolders
{
    static readonly string Root = FindRoot();

    /// <summary>Whether the files are those of the repository. Players have them beside the program.</summary>
    public static bool IsRepository { get; } = Root != AppContext.BaseDirectory;

    public static string Assets { get; } = Path.Combine(Root, "assets");

    /// <summary>Pictures that were drawn when the program was built.</summary>
    public static string Art { get; } = Path.Combine(Root, "build", "art");

    /// <summary>Sounds that were made when the program was built.</summary>
    public static string Sound { get; } = Path.Combine(Root, "build", "sound");

    static string FindRoot()
    {
        for (string? folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "assets", "Look.xml")))
                return folder;
        }

        throw new DirectoryNotFoundException($"The assets folder is missing: it belongs beside {AppContext.BaseDirectory}");
    }
}
