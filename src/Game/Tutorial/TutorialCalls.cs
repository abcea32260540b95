namespace Orvo.Tutorial;

using Orvo.Apps;

/// <summary>
/// Tells the server how far the story has come. No reply is read; temporary redirects are followed here, because they may
/// tell of a lost session.
/// </summary>
sealed class TutorialCalls
{
    const int REDIRECT_LIMIT = 5, TemporaryRedirect = 307;

    /// <summary>Whether a call has failed, and the shell's error dialog is the player's only way on.</summary>
    bool _networkError;

    /// <summary>The scene's own busy indicator; unlike other dialogs it doesn't hold up a step.</summary>
    public SpinnerDialog Spinner { get; } = SpinnerDialog.Create();

    public IEnumerator<Wait> BattleDo() => AjaxSend(
        "battle/battle_do", "&rival_id=-1&item_id=0&help_id=&is_tutorial=1", async: false, new Dictionary<string, string> { ["boss_id"] = "1000" });

    /// <summary>Sends a call. It ends when the call and its redirects are over, whatever their outcome.</summary>
    /// <param name="param">The further pairs of the query, each after an ampersand.</param>
    /// <param name="async">Whether the story goes on meanwhile: then no spinner is shown, and a time-out is no error.</param>
    public IEnumerator<Wait> AjaxSend(string url, string param, bool async, IReadOnlyDictionary<string, string>? post = null)
    {
        if (!async)
            ShowSpinner();
        string address = NetworkManager.GetUri(url), mode = "Tutorial" + url;
        address += address.Contains('?') || param.Length == 0 ? param : "?" + param[1..];
        for (int redirects = 0; ; redirects++)
        {
            NetworkManager.RequestPostHttp(mode, address, post, followsTemporaryRedirects: false);
            while (NetworkManager.CheckWwwAccessMode(mode) == NetworkManager.Status.Access)
                yield return Wait.Step;
            if (Finish(mode, isLostSession: redirects > 0 && address.Contains("session_error"), async) is not { } location || redirects == REDIRECT_LIMIT)
                break;
            address = location;
            mode = $"Tutorial{url}redirect{redirects}";
            post = null;
        }
        if (!async)
            HideSpinner();
    }

    public void ShowSpinner()
    {
        if (!_networkError)
            Spinner.Live?.Show(); // it goes a step before the scene
    }

    public void HideSpinner() => Spinner.Live?.Hide();

    public void Fail(Controller.ErrorType error)
    {
        _networkError = true;
        Spinner.Live?.Dismiss();
        Controller.OnError(error);
    }

    /// <summary>Reads a call's outcome, and frees this request alone: other reports may still be on their way.</summary>
    /// <returns>The address to which the server leads on, if it does.</returns>
    string? Finish(string mode, bool isLostSession, bool async)
    {
        var status = NetworkManager.CheckWwwAccessMode(mode);
        var reply = NetworkManager.GetWwwData(mode)?.Reply;
        NetworkManager.ResetRequest(mode);
        switch (status)
        {
            case NetworkManager.Status.Finished when reply is { Status: TemporaryRedirect } && reply.Headers.TryGetValue("Location", out string? location):
                return location;
            case NetworkManager.Status.Finished when isLostSession || reply is { Status: TemporaryRedirect }:
            case NetworkManager.Status.Error:
                Fail(Controller.ErrorType.NetworkCommunication);
                return null;
            case NetworkManager.Status.TimeOut when !async:
                Fail(Controller.ErrorType.NetworkTimeOut);
                return null;
            default:
                return null;
        }
    }
}
