namespace Orvo.Tests;

/// <summary>The folder that holds the project's files.</summary>
static class Repository
{
    public static string Root { get; } = FindRoot();

    static string FindRoot()
    {
        for (string? folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
        {
            if (File.Exists(Path.Combine(folder, "Orvo.slnx")))
                return folder;
        }

        throw new DirectoryNotFoundException("The tests run outside the repository");
    }
}
