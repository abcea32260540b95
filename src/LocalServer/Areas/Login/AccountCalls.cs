namespace Orvo.Server;

using System.Security.Cryptography;

/// <summary>New accounts, signing in, and moving to another device.</summary>
static class AccountCalls
{
    public const string SignIn = "api/login/authorize";

    /// <summary>An account that waits to be taken over, for those who want to see how that goes.</summary>
    public const string GuestId = "123456789";
    public const string GuestPassword = "nine_nights";

    /// <summary>The keys of texts that the client has: whoever moves an account doesn't say in which language.</summary>
    const string RefusedTransfer = "APP_TRANSFER_REFUSED", TooManyTries = "APP_TRANSFER_TOO_MANY_TRIES";

    /// <summary>
    /// The code for an unknown account. Clients then offer to take over another one; after an error they would only offer the same one
    /// again.
    /// </summary>
    const int UnknownAccount = 100;

    /// <summary>Limits far above what one computer's players need. Without them any program on it could fill the disk.</summary>
    const int MostNewAccountsAnHour = 100, MostOpenKeys = 1000;

    public static void Add(Routes routes)
    {
        var newcomers = new List<string>();
        var signUps = new HourlyLimit(MostNewAccountsAnHour);
        var guesses = new GuessLimit();
        routes.Open("GET", "api/login/createKey", _ => CreateKey(newcomers));
        routes.Open("POST", "api/login/signup", call => SignUp(call, newcomers, signUps));
        routes.Open("POST", SignIn, Authorize);
        routes.Open("POST", "api/trans/transitionData", call => Transfer(call, guesses));
    }

    /// <summary>Gives a key for a new account. Keys that nobody uses give way to new ones.</summary>
    static Reply CreateKey(List<string> newcomers)
    {
        string key = RandomNumberGenerator.GetHexString(32, lowercase: true);
        newcomers.Add(key);
        if (newcomers.Count > MostOpenKeys)
            newcomers.RemoveAt(0);
        return Reply.Json(new JsonObject { ["code"] = 200, ["key"] = key });
    }

    /// <summary>Opens an account. A key is good for one, and for the device that asked for it.</summary>
    static Reply SignUp(Call call, List<string> newcomers, HourlyLimit signUps)
    {
        string key = call["key"];
        string device = call.World.Cipher.Open(call["dh"], key).Split(',')[0];
        if (device != call["h2"] || !newcomers.Remove(key))
            return Refuse(call.Say("This device could not be recognised."));
        if (signUps.IsReached(call.Now))
            return Refuse(call.Say("Too many new accounts were made here within an hour. Please try again later."));
        signUps.Count(call.Now);
        var accounts = call.World.Accounts;
        var account = NewPlayer.Create(accounts.NewId(call.World.Dice), call.Now, call.World.Read("collection"));
        account.Language = Languages.Of(call["ln"]);
        if (call.World.HasPrologue)
            account.Tutorial = TutorialState.OfNewPlayer();
        string token = accounts.NewToken(account);
        accounts.Add(account);
        return Reply.Json(new JsonObject { ["code"] = 200, ["token"] = token, ["login_id"] = account.Id });
    }

    /// <summary>Signs a player in. The proof holds the account's id, enciphered under the token.</summary>
    static Reply Authorize(Call call)
    {
        if (StartCalls.IsMaintenance(call.World))
            return Reply.Json(new JsonObject { ["code"] = 900 });
        string token = call["token"];
        var accounts = call.World.Accounts;
        if (accounts.ByToken(token) is not { } account || call.World.Cipher.Open(call["pi"], token).Split(',')[0] != account.Id)
            return Refuse(WhyUnknown(call, token), UnknownAccount);
        call.World.Guild.Load();
        account.Language = Languages.Of(call["ln"]);
        if (account.Currency == "")
        {
            account.Currency = call["cur"] is { Length: 3 } currency ? currency
                : account.Language == "ja" ? "JPY"
                : "USD";
        }
        string session = accounts.NewSession(account);
        return Reply.Json(new JsonObject { ["code"] = 200, ["session_key"] = session, ["cur"] = account.Currency });
    }

    static string WhyUnknown(Call call, string token)
    {
        string id = Secret.IdOf(token) ?? "";
        if (call.World.Accounts.ById(id) != null)
            return call.Say("This account has moved to another device. Your password brings it back.");
        bool isLost = call.World.Accounts.IsLost(id);
        return call.Say(isLost ? "Your saved game and its copy are both damaged. The files were kept." : "This account is not known here.")
            + "\n" + call.Say("To begin anew, start the game with an empty data folder: --data FOLDER");
    }

    /// <summary>Moves an account. The new device gets a token of its own; the old one's ends.</summary>
    static Reply Transfer(Call call, GuessLimit guesses)
    {
        var accounts = call.World.Accounts;
        string id = call["target_unique_cd"];
        if (!guesses.Allows(id, call.Now))
            return Refuse(TooManyTries);
        var account = accounts.ById(id) ?? (id == GuestId ? CreateGuest(call) : null);
        if (!Secret.PasswordFits(call["password"], account?.PasswordHash ?? "") || account == null)
        {
            guesses.Fail(id, call.Now);
            return Refuse(RefusedTransfer);
        }
        guesses.Succeed(id);
        string token = accounts.NewToken(account);
        account.SessionHashes.Clear();
        return Reply.Json(new JsonObject { ["code"] = 200, ["new_token"] = token });
    }

    static Account CreateGuest(Call call)
    {
        var guest = NewPlayer.Create(GuestId, call.Now, call.World.Read("collection"));
        guest.Name = "Old Lamp";
        guest.PasswordHash = Secret.HashPassword(GuestPassword);
        Growth.Gain(guest, 2500, call.Now);
        call.World.Accounts.Add(guest);
        return guest;
    }

    /// <param name="message">Words, or the key of a text that clients have.</param>
    static Reply Refuse(string message, int code = 400) => Reply.Json(new JsonObject { ["code"] = code, ["message"] = message });
}
