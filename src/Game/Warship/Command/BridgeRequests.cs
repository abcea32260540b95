namespace Orvo.WarshipCombat;

using Orvo.Apps;
using Orvo.Core;
using Orvo.Engine;
using Orvo.Localizations;
using Orvo.Network;
using Orvo.Shell;

/// <summary>Posts the command screen's requests, and tells the player when one fails. Requests may overlap; replies count as they arrive.</summary>
sealed class BridgeRequests : IDisposable
{
    const string CommunicationError = "UNITY_CLIENT_ERROR_NETWORK_COMMUNICATION";

    readonly HashSet<int> _awaited = [];
    AlertDialog? systemErrorDialog;

    /// <param name="onEnd">Gets null when the request has failed; the error dialog is up by then.</param>
    public void Send(string path, IReadOnlyDictionary<string, string> fields, Action<Json?> onEnd)
    {
        _awaited.Add(NetworkManagerSecured.Instance.Request(NetworkManager.GetUri(path), post: fields,
            onSuccess: (id, www) => End(id, www.Reply!.ReadObject(), CommunicationError),
            onError: id => End(id, null, CommunicationError),
            onTimeOut: id => End(id, null, "UNITY_CLIENT_ERROR_NETWORK_TIMEOUT")));

        void End(int id, Json? reply, string error)
        {
            if (!_awaited.Remove(id))
                return;
            bool isGood = reply is { } json && json["code"].Value is not (long and > 299L);
            if (!isGood)
                ShowError(reply?["message"].Value as string ?? error);
            onEnd(isGood ? reply : null);
        }
    }

    /// <summary>The replies that are still to come will be ignored.</summary>
    public void Forget() => _awaited.Clear();

    public void Dispose()
    {
        Forget();
        systemErrorDialog.Live?.Dismiss();
    }

    static AlertDialog createErrorDialog()
    {
        var dialog = AlertDialog.Create();
        dialog.Title = Localization.StringConsts.Error;
        dialog.NegativeButtonSettings = new(true, Localization.StringConsts.OK, static () => Controller.LoadScene("Opening"));
        dialog.NeutralButtonSettings = new(false);
        dialog.PositiveButtonSettings = new(true, Localization.StringConsts.Retry, static () => WarshipCombat.LeaveTo("home/home"));
        dialog.Cancelable = false;
        return dialog;
    }

    void ShowError(string key)
    {
        var texts = LocalizationManager.Instance;
        systemErrorDialog = systemErrorDialog.Live ?? createErrorDialog();
        systemErrorDialog.Detail = texts.GetValue(key, defaultValue: texts.GetValue(CommunicationError));
        systemErrorDialog.Show();
    }
}
