namespace Orvo.Tutorial;

/// <summary>The words of the call sign's dialog.</summary>
static class CallSignTexts
{
    public static string Question(TutorialTexts texts, string callSign)
    {
        string name = Literal(callSign).Replace(" ", "<color=black>_</color>");
        string first = texts.Label("TUTORIAL_TXT_CONFIRM_REGISTER1"), note = texts.Label("TUTORIAL_TXT_INFO_CHANGECALLSIGN_ONCE");
        return texts.Language == "ja"
            ? $"{name}{first}<color=lime>{note}</color>"
            : $"{first}{name}{texts.Label("TUTORIAL_TXT_CONFIRM_REGISTER2")}<color=lime> {note}</color>";
    }

    /// <param name="reply">The server's answer, if that could be read.</param>
    /// <returns>The words that refuse the name; null when it is accepted.</returns>
    public static string? Refusal(TutorialTexts texts, Json reply)
    {
        const int longestName = 60;
        if (!reply.IsObject || reply["error"].AsInt64() != 0)
            return texts.Label("TXT_ERROR_ERRORRETRY");
        return reply["ng_lng"].AsInt64() != 0
            ? $"'{Literal(reply["name"].Text?.Shortened(longestName) ?? "")}'\n{texts.Label("TUTORIAL_TXT_ERRORCALLSIGN")}"
            : null;
    }

    /// <summary>Lets typed tags be shown and not obeyed: an empty one behind each bracket keeps it from opening one.</summary>
    static string Literal(string typed) => typed.Replace("<", "<<b></b>");
}
