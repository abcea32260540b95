namespace Orvo.Tutorial;

/// <summary>What the dialog of the call sign says.</summary>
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

    /// <param name="reply">What the server has answered, if that could be read.</param>
    /// <returns>Null when the name is accepted.</returns>
    public static string? Refusal(TutorialTexts texts, Json reply)
    {
        const int longestName = 60;
        if (!reply.IsObject || reply["error"].AsInt64() != 0)
            return texts.Label("TXT_ERROR_ERRORRETRY");
        return reply["ng_lng"].AsInt64() != 0
            ? $"'{Literal(reply["name"].Text?.Shortened(longestName) ?? "")}'\n{texts.Label("TUTORIAL_TXT_ERRORCALLSIGN")}"
            : null;
    }

    /// <summary>An empty tag behind each bracket keeps it from opening one: it is shown, not obeyed.</summary>
    static string Literal(string typed) => typed.Replace("<", "<<b></b>");
}
