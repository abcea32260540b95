namespace Orvo.Host;

using Orvo.Consts;

/// <summary>A message box that tells why the game can't run: who has started it by a click sees no console.</summary>
static class StartError
{
    const string Unexplained = "Orvo can't run.";

    public static void Show(Exception cause, Options options)
    {
        if (options is { Mode: Mode.Play, IsHeadless: false })
            GameWindow.ShowError("Orvo", TextFor(cause, options.Language ?? SystemLocale.Find(Language.List)));
    }

    public static string TextFor(Exception cause, string locale) => cause switch
    {
        TypeInitializationException { InnerException: { } inner } => TextFor(inner, locale), // a folder or a library is missing
        DllNotFoundException => Failed(MissingLibrary(cause.Message), locale),
        NoWindowException => Say("START_NO_GRAPHICS", locale),
        ForeignFileException file => Say("START_FOREIGN_FILE", locale).Fill(file.File)
            + (file.Remedy is { } command ? $"\n\n{Say("START_GIVE_BACK", locale).Fill(command)}" : ""),
        IOException { InnerException: { } inner } when FolderLock.IsTaken(inner) => Say("START_IS_RUNNING", locale),
        _ => Failed(cause.Message, locale),
    };

    static string Failed(string reason, string locale) => $"{Say("START_FAILED", locale)}\n\n{reason}";

    /// <summary>On Linux .NET tells of each place where it has searched. What came first is what has to be installed.</summary>
    static string MissingLibrary(string message) =>
        message.Split('\n').FirstOrDefault(static line => line.Contains("cannot open shared object file", StringComparison.Ordinal)) ?? message;

    /// <summary>Reads a text from its file, since there is no world that could look it up.</summary>
    static string Say(string key, string locale)
    {
        string language = Language.List.Find(language => locale.StartsWith(language, StringComparison.Ordinal)) ?? Language.EN;
        try
        {
            return Json.Read(File.ReadAllText(Path.Combine(ProgramFolders.Assets, "Json/Localization", language, "Client.json")))[key].Text ?? Unexplained;
        }
        catch (Exception)
        {
            return Unexplained; // the folder with the texts may be what is missing
        }
    }
}
