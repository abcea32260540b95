namespace Orvo.Login;

/// <summary>The first step of a new account: it gets a key, and goes on to sign up.</summary>
public sealed class LoginCreateKey : LoginBase
{
    protected override string api => NetworkManager.GetUri("api/login/createKey", isSecure: true);

    protected override void onStatusCodeSuccess(int id, Json json, Action? callback)
    {
        if (ReadSecret(json["key"]) is not { } key)
        {
            onStatusCodeUnknown(id, json);
            return;
        }

        SystemData.AccountKey = key;
        GetInstance<LoginSignup>().Execute(null);
        callback?.Invoke();
    }
}
