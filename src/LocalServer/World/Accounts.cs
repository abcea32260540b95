namespace Orvo.Server;

using System.Collections.Concurrent;
using System.Text.Json;

/// <summary>All accounts of this server, one file each, read when first needed.</summary>
sealed class Accounts(string folder, Action<string> log)
{
    const int MostSessions = 8;

    readonly ConcurrentDictionary<string, Account?> _loaded = new();

    public Account? BySession(string key)
    {
        if (Secret.IdOf(key) is not { } id || ById(id) is not { } account)
            return null;
        lock (account)
            return account.SessionHashes.Exists(hash => Secret.Fits(key, hash)) ? account : null;
    }

    public Account? ByToken(string token) =>
        Secret.IdOf(token) is { } id && ById(id) is { } account && Secret.Fits(token, account.TokenHash) ? account : null;

    public Account? ById(string id) => Secret.IsId(id) ? _loaded.GetOrAdd(id, Load) : null;

    public string NewId(Dice dice)
    {
        while (true)
        {
            var id = (100_000_000 + dice.Below(900_000_000)).ToString("D9"); // no secret: keys and tokens are
            if (ById(id) == null)
                return id;
        }
    }

    public void Add(Account account)
    {
        _loaded[account.Id] = account;
        Save(account);
    }

    public string NewToken(Account account)
    {
        var token = Secret.NewKey(account.Id);
        account.TokenHash = Secret.Hash(token);
        return token;
    }

    /// <summary>Opens a session; the oldest ends when there are too many.</summary>
    public string NewSession(Account account)
    {
        var key = Secret.NewKey(account.Id);
        account.SessionHashes.Add(Secret.Hash(key));
        if (account.SessionHashes.Count > MostSessions)
            account.SessionHashes.RemoveAt(0);
        return key;
    }

    public void Save(Account account) => SafeFile.Write(PathOf(account.Id), JsonSerializer.SerializeToUtf8Bytes(account, WorldJson.Default.Account));

    Account? Load(string id) => SafeFile.Read(PathOf(id), bytes => JsonSerializer.Deserialize(bytes, WorldJson.Default.Account), log);

    string PathOf(string id) => Path.Combine(folder, "accounts", id + ".json");
}
