namespace Orvo.Pages;

/// <summary>The style sheet and the scripts that every page begins with.</summary>
static class Embedded
{
    public static string Read(string name)
    {
        using var reader = new StreamReader(typeof(Embedded).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
