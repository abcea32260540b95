namespace Orvo.Apps;

using Orvo.Localizations;

/// <summary>Tells that a screen could not get what it needs from the server. It can only be answered, and a second failure just changes its text.</summary>
/// <param name="giveUp">Called after "OK".</param>
/// <param name="retry">Called after "Retry".</param>
sealed class RetryDialog(Action giveUp, Action retry)
{
    public const string CommunicationError = "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION";

    const string TimeoutError = "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT";

    AlertDialog? _dialog;

    /// <summary>Finds the text for a request that has brought nothing.</summary>
    public static string KeyOf(RequestOutcome outcome) => outcome == RequestOutcome.TimeOut ? TimeoutError : CommunicationError;

    /// <param name="key">The key of a text. For any other word the connection is to blame.</param>
    public void Show(string key)
    {
        var texts = LocalizationManager.Instance;
        _dialog = _dialog.Live ?? createErrorDialog();
        _dialog.Detail = (key == CommunicationError ? Network.NetworkManagerSecured.Complaint : null) ?? texts.GetValue(key, defaultValue: texts.GetValue(CommunicationError));
        _dialog.Show();
    }

    AlertDialog createErrorDialog()
    {
        var dialog = AlertDialog.Create();
        dialog.Title = Localization.StringConsts.Error;
        dialog.NegativeButtonSettings = new(enabled: true, Localization.StringConsts.OK, giveUp);
        dialog.NeutralButtonSettings = new(false);
        dialog.PositiveButtonSettings = new(enabled: true, Localization.StringConsts.Retry, retry);
        dialog.Cancelable = false;
        dialog.EndsWithScreen = true;
        return dialog;
    }
}
