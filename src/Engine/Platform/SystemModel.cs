namespace Orvo.Engine;

/// <summary>Tells the model of the machine, never the name that its owner gave it: servers are told.</summary>
public static class SystemModel
{
    const string Source = "/sys/class/dmi/id/product_name";

    /// <summary>The model's name. Empty where the system doesn't tell.</summary>
    public static string Name { get; } = Read();

    static string Read()
    {
        try
        {
            return File.Exists(Source) ? File.ReadAllText(Source).Trim() : "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
