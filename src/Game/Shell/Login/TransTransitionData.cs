namespace Orvo.Login;

/// <summary>Takes over an account from another device. The one that is stored here stays until the server has agreed.</summary>
public sealed class TransTransitionData : LoginBase
{
    string userID = "";

    protected override string api => NetworkManager.GetUri("api/trans/transitionData", isSecure: true);

    /// <summary>Does nothing, since no account can be taken over without id and password.</summary>
    public override void Execute(Action? onSuccess)
    {
    }

    public void Execute(string userID, string password)
    {
        this.userID = userID;
        World.Current.Log.KeepSecret(password);
        if (Controller.IsErrorOccurred)
            return;
        var fields = new OrderedDictionary<string, string> { ["target_unique_cd"] = userID, ["password"] = password };
        Send(api, fields, onSuccess: null, spinner: true);
    }

    protected override void onStatusCodeSuccess(int id, Json json, Action? callback)
    {
        if (ReadSecret(json["new_token"]) is not { } token || !SystemData.IsAccountPart(userID))
        {
            onStatusCodeUnknown(id, json);
            return;
        }

        SystemData.SetAccount(userID, token);
        GetInstance<LoginAuthorize>().Execute(LoginAuthorize.DoDefaultDoneAction);
    }

    protected override void onStatusCodeUnknown(int id, Json json) => ShowErrorAndTransfer(json);
}
