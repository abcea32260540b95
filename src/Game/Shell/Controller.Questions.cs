namespace Orvo.Shell;

using System.Diagnostics.CodeAnalysis;
using Orvo.Apps;
using Orvo.Localizations;

/// <summary>Asks before the player leaves, and tells of errors that end what was shown.</summary>
public partial class Controller
{
    AlertDialog? _quitDialog, _toHomeDialog;
    bool _isErrorOccurred;

    /// <summary>Whether an error waits for the player. Nothing else is shown until then.</summary>
    public static bool IsErrorOccurred
    {
        get => Instance?._isErrorOccurred ?? false;
        set
        {
            if (Instance is { } shell)
                shell._isErrorOccurred = value;
        }
    }

    /// <summary>Ends what is shown, tells the player, and begins again at the title. Of several errors the first one counts.</summary>
    /// <param name="additionalInfo">A remark for the log.</param>
    public static void OnError(ErrorType error, string? additionalInfo = null)
    {
        if (!IsErrorOccurred)
            Instance?.Fail(error, additionalInfo);
    }

    /// <summary>Ends what is shown because a request has failed.</summary>
    public static void OnError(RequestOutcome outcome) =>
        OnError(outcome == RequestOutcome.TimeOut ? ErrorType.NetworkTimeOut : ErrorType.NetworkCommunication, outcome.ToString());

    public static void ConfirmToQuit()
    {
        if (Instance is { } shell)
            Ask(ref shell._quitDialog, "UNITY_CLIENT_DIALOG_QUIT_DETAIL", shell._application.Quit);
    }

    public static void ConfirmToReturnToHome()
    {
        if (Instance is not { } shell)
            return;
        Ask(ref shell._toHomeDialog, "UNITY_CLIENT_DIALOG_RETURN_TO_HOME_DETAIL", static () => LoadUrl(NetworkManager.GetUri("home/home")));
        shell._toHomeDialog.EndsWithScreen = true;
    }

    void Fail(ErrorType error, string? additionalInfo)
    {
        _isErrorOccurred = true;
        World.Log.Warning($"{error} ends the screen{(additionalInfo == null ? "" : ": " + additionalInfo)}");
        Reset(null, null, ContentType.Normal, null, resetAllNetworkRequests: true);
        WebView.StopLoading();

        string? complaint = error == ErrorType.NetworkCommunication ? Network.NetworkManagerSecured.Complaint : null;
        string detail = complaint ?? LocalizationManager.Instance.GetValue(error switch
        {
            ErrorType.NetworkCommunication => "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION",
            ErrorType.NetworkTimeOut => "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT",
            ErrorType.IOFileNotFound => "UNITY_CLIENT_ERROR_IO_FILE_NOT_FOUND",
            _ => "UNITY_CLIENT_ERROR_NETWORK_UNKNOWN",
        });
        AlertDialog.ShowError(detail, Retry).Cancelable = false;
    }

    void Retry()
    {
        _isErrorOccurred = false;
        LoadScene("Opening");
    }

    /// <summary>Asks before the player leaves. Asked again, the same question comes back instead of a second one.</summary>
    static void Ask([NotNull] ref AlertDialog? question, string detail, Action leave)
    {
        if (question.Exists)
        {
            question.Show();
            return;
        }

        question = AlertDialog.ShowQuestion(
            title: "",
            LocalizationManager.Instance.GetValue(detail),
            positive: new(enabled: true, Localization.StringConsts.No),
            negative: new(enabled: true, Localization.StringConsts.Yes, leave));
        question.CloseButtonEnabled = false;
        question.Recommended = AlertDialog.Answers.None;
    }
}
