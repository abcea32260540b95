namespace Orvo.Login;

using Orvo.Apps;
using Orvo.Consts;
using Orvo.Localizations;
using Orvo.Maintenance;
using Orvo.Network;

/// <summary>
/// A call that gets or keeps the player's account. There is one of each kind. The code in the reply decides what follows, and
/// each kind answers some of them in its own way.
/// </summary>
public abstract class LoginBase
{
    const string UnknownError = "UNITY_CLIENT_ERROR_NETWORK_UNKNOWN";

    /// <summary>The most letters of the server's words that fit into a dialog.</summary>
    const int LongestMessage = 400;

    /// <summary>The addresses to which a reply may lead: never to files or scripts.</summary>
    static readonly string[] JumpSchemes = ["http://", "https://", "vazidav://"];

    protected virtual string api => NetworkManager.GetBaseServer(isSecure: true);

    /// <summary>The fields of the form. Without them it is a GET.</summary>
    protected virtual IReadOnlyDictionary<string, string>? post => null;

    public static T GetInstance<T>() where T : LoginBase => World.The<T>();

    public virtual void Execute(Action? onSuccess) => Execute(onSuccess, spinner: true);

    public virtual void Execute(Action? onSuccess, bool spinner)
    {
        if (!Controller.IsErrorOccurred)
            Send(api, post, onSuccess, spinner);
    }

    protected void Send(string address, IReadOnlyDictionary<string, string>? fields, Action? onSuccess, bool spinner)
    {
        if (Controller.Content == Controller.ContentType.Web)
            Controller.StopWebViewLoading();
        if (spinner)
            Controller.StartProcessing();
        NetworkManagerSecured.Instance.Ask(address, fields, autoRelease: false, onEnd: (id, reply, outcome) =>
        {
            if (spinner)
                Controller.EndProcessing();
            if (reply != null)
                onConnectionSuccess(id, onSuccess);
            else if (outcome == RequestOutcome.TimeOut)
                onConnectionTimedOut(id);
            else
                onConnectionError(id);
            NetworkManagerSecured.Instance.Release(id);
        });
    }

    protected virtual void onConnectionSuccess(int id, Action? onSuccess)
    {
        var json = NetworkManagerSecured.Instance.GetWww(id)?.Reply?.ReadObject() ?? default;
        switch (ClassOf(json["code"]))
        {
            case Response.Maintenance: onStatusCodeMaintenance(id, json); break;
            case Response.Error: onStatusCodeError(id, json); break;
            case Response.Redirection: onStatusCodeRedirection(id, json); break;
            case Response.NeedUpdate: onStatusCodeNeedUpdate(id, json); break;
            case Response.Success: onStatusCodeSuccess(id, json, onSuccess); break;
            default: onStatusCodeUnknown(id, json); break;
        }
    }

    protected virtual void onConnectionError(int id) => Controller.OnError(Controller.ErrorType.NetworkCommunication);

    protected virtual void onConnectionTimedOut(int id) => Controller.OnError(Controller.ErrorType.NetworkCommunication);

    protected virtual void onStatusCodeSuccess(int id, Json json, Action? callback) => callback?.Invoke();

    protected virtual void onStatusCodeRedirection(int id, Json json)
    {
        string address = json["jump_url"].Text ?? "";
        if (Array.Exists(JumpSchemes, scheme => address.StartsWith(scheme, StringComparison.Ordinal)))
        {
            Controller.LoadUrl(address);
            return;
        }

        World.Current.Log.Warning($"The server leads to '{NetworkUtility.RemoveQuery(address)}', which is refused: it is no page");
        onStatusCodeUnknown(id, json);
    }

    /// <summary>Leads to the title, which tells the player.</summary>
    protected virtual void onStatusCodeNeedUpdate(int id, Json json)
    {
        SystemData.NeedUpdate = true;
        Controller.LoadScene("Opening");
    }

    protected virtual void onStatusCodeMaintenance(int id, Json json) => Controller.Load(MaintenanceManager.RESOURCE_MAINTENANCE_MANAGER);

    protected virtual void onStatusCodeError(int id, Json json) => ShowError(json, UnknownError, static () => Controller.LoadScene("Opening"));

    protected virtual void onStatusCodeUnknown(int id, Json json) => onStatusCodeError(id, json);

    /// <summary>
    /// Tells of an error, and leads to the title. That opens the transfer dialog, where an account that the server doesn't know
    /// can be replaced.
    /// </summary>
    protected static void ShowErrorAndTransfer(Json json) => ShowError(
        json,
        "UNITY_CLIENT_ERROR",
        static () => Controller.LoadScene("Opening", new Dictionary<string, object?> { ["shouldOpenContinueDialog"] = true }));

    /// <summary>Tells of an error: with the server's own words where it has sent some, or the text whose key they are.</summary>
    static void ShowError(Json json, string detail, Action next)
    {
        var texts = LocalizationManager.Instance;
        detail = json["message"].Text is { Length: > 0 } message
            ? texts.GetValue(message, defaultValue: message.Shortened(LongestMessage))
            : texts.GetValue(detail);
        AlertDialog.ShowError(detail, next).Cancelable = false;
    }

    /// <summary>Reads a key or token. Null for anything that can't be one: what the player has must not be replaced by it.</summary>
    protected static string? ReadSecret(Json value) => value.Value is string text && SystemData.IsAccountPart(text) ? text : null;

    internal static Response ClassOf(Json code) => code.AsInt() switch
    {
        >= 900 => Response.Maintenance,
        >= 400 => Response.Error,
        > 300 => Response.Redirection,
        300 => Response.NeedUpdate,
        >= 200 => Response.Success,
        _ => Response.Unknown,
    };
}
