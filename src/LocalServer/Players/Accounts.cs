namespace Orvo.Server;

/// <summary>All accounts of this server, one file each, read when first needed. They change only within <see cref="Transact"/>.</summary>
sealed class Accounts(string folder, CardCatalog cards, Action<string> log)
{
    const int MostSessions = 8;

    readonly Lock _lock = new();
    readonly Dictionary<string, Account> _loaded = [];

    /// <summary>The accounts that the running transaction has seen, as they were then; null for a new one.</summary>
    Dictionary<string, byte[]?>? _before;

    /// <summary>Does some work, one at a time, and stores the accounts that it has changed. If anything fails, they are as they were before.</summary>
    /// <param name="finish">Done once the accounts are stored, for what must not outlive a failure to store them.</param>
    public T Transact<T>(Func<T> work, Action? finish = null)
    {
        lock (_lock)
        {
            Dictionary<string, byte[]?> seen = [];
            _before = seen;
            var saved = new List<string>();
            try
            {
                var result = work();
                foreach (var (id, before) in seen)
                {
                    if (SaveIfChanged(id, before))
                        saved.Add(id);
                }

                finish?.Invoke();
                return result;
            }
            catch
            {
                foreach (var (id, before) in seen)
                    Restore(id, before);
                foreach (string id in saved)
                    RestoreFile(id, seen[id]);
                throw;
            }
            finally
            {
                _before = null;
            }
        }
    }

    public Account? BySession(string key)
    {
        lock (_lock)
            return Secret.IdOf(key) is { } id && ById(id) is { } account && account.SessionHashes.Exists(hash => Secret.Fits(key, hash)) ? account : null;
    }

    public Account? ByToken(string token) =>
        Secret.IdOf(token) is { } id && ById(id) is { } account && Secret.Fits(token, account.TokenHash) ? account : null;

    public Account? ById(string id)
    {
        lock (_lock)
        {
            if (!Secret.IsId(id) || (_loaded.GetValueOrDefault(id) ?? Load(id)) is not { } account)
                return null;
            if (_before?.ContainsKey(id) == false)
                _before[id] = StoredJson.Write(account);
            _loaded[id] = account;
            return account;
        }
    }

    /// <summary>Whether there was such an account, but neither its file nor the copy can be used.</summary>
    public bool IsLost(string id) => Secret.IsId(id) && ById(id) == null && SafeFile.HasRemains(PathOf(id));

    public string NewId(Dice dice)
    {
        while (true)
        {
            string id = (100_000_000 + dice.Below(900_000_000)).ToString("D9"); // no secret: keys and tokens are
            if (ById(id) == null && !IsLost(id))
                return id;
        }
    }

    public void Add(Account account)
    {
        _loaded[account.Id] = account;
        _before![account.Id] = null;
    }

    public string NewToken(Account account)
    {
        string token = Secret.NewKey(account.Id);
        account.TokenHash = Secret.Hash(token);
        return token;
    }

    /// <summary>Opens a session; the oldest ends when there are too many.</summary>
    public string NewSession(Account account)
    {
        string key = Secret.NewKey(account.Id);
        account.SessionHashes.Add(Secret.Hash(key));
        if (account.SessionHashes.Count > MostSessions)
            account.SessionHashes.RemoveAt(0);
        return key;
    }

    bool SaveIfChanged(string id, byte[]? before)
    {
        byte[] now = StoredJson.Write(_loaded[id]);
        if (now.AsSpan().SequenceEqual(before))
            return false;
        AccountCheck.Verify(_loaded[id], id, cards); // what would be refused at the next start must not replace a good file
        SafeFile.Write(PathOf(id), now);
        return true;
    }

    void Restore(string id, byte[]? before)
    {
        if (before == null)
            _loaded.Remove(id);
        else
            _loaded[id] = StoredJson.Read<Account>(before)!;
    }

    /// <summary>Writes a file as it was before. Even a full disk has the room for it, which the file's last version but one has just left.</summary>
    void RestoreFile(string id, byte[]? before)
    {
        try
        {
            if (before == null)
                File.Delete(PathOf(id));
            else
                SafeFile.Write(PathOf(id), before);
        }
        catch (Exception e) when (e is SaveException or IOException or UnauthorizedAccessException)
        {
            log($"{PathOf(id)} keeps what was undone until the account is stored again: {e.Message}");
        }
    }

    Account? Load(string id) => SafeFile.Read(PathOf(id), bytes => AccountCheck.Verify(StoredJson.Read<Account>(bytes), id, cards), log);

    string PathOf(string id) => Path.Combine(folder, "accounts", id + ".json");
}
