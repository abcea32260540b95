namespace Orvo.DeckEdit;

using Orvo.Editors;
using Orvo.Localizations;
using static Orvo.Editors.EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>One of the deck editor's four requests.</summary>
/// <param name="UrlKey">The page variable that has the request's address.</param>
sealed record DeckRequest(string Mode, string UrlKey)
{
    public static readonly DeckRequest
        Load = new("load_deck", "deck_field_load_template"),
        Save = new("save_deck", "deck_field_save_template"),
        LoadSupport = new("load_support_deck", "deck_field_load_support_template"),
        SaveSupport = new("save_support_deck", "deck_field_save_support_template");
}

/// <summary>The deck editor's door to the server: one request at a time, under a cover. Every failure leads back to the title.</summary>
sealed class DeckEditNetworkManager : Component
{
    /// <summary>Whether a request is under way.</summary>
    public bool IsCommunication => Dialogs.IsWaiting;

    EditorDialogs Dialogs => Object.Get<EditorDialogs>()!;

    /// <summary>An address of the page; empty when it sent none.</summary>
    public static string GetUrl(string key) => PageText(key);

    /// <summary>Sends a request, unless another one is under way.</summary>
    public void Request(DeckRequest request, IReadOnlyDictionary<string, string> fields, Action<IReadOnlyDictionary<string, string>> finishAction)
    {
        if (IsCommunication)
            return;
        Dialogs.IsWaiting = true;
        StartRoutine(Post(ServerRequest.Post(request.Mode, GetUrl(request.UrlKey), fields, DeckEditParams.TimeOutMax), finishAction));
    }

    /// <summary>Shows an error. The only way on is its button, which leads to the title.</summary>
    /// <param name="message">The server's own words; null for the usual ones.</param>
    public void Error(string? message = null) => Dialogs.Alert(
        Localization.StringConsts.Error,
        message ?? Network.NetworkManagerSecured.Complaint ?? Localized("UNITY_CLIENT_ERROR_NETWORK_UNKNOWN"),
        new(enabled: true, PageText("ui_ok", Localized("UNITY_CLIENT_TITLE")), static () => Controller.LoadScene("Opening"), "se_sys_tap")).Cancelable = false;

    IEnumerator<Wait> Post(ServerRequest request, Action<IReadOnlyDictionary<string, string>> finishAction)
    {
        yield return Wait.Step; // even a request that fails at once ends after the question that led to it has closed
        yield return Wait.Until(request);
        Dialogs.IsWaiting = false;
        if (request.TryReadText(out string reply) && !DeckReply.IsError(reply))
            finishAction(DeckReply.GetWwwDic(reply));
        else
            Error();
    }
}
