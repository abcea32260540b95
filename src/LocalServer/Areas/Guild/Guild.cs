namespace Orvo.Server;

/// <summary>The Dawn Wardens: the players of this server, and eight members who say something now and then.</summary>
sealed class Guild
{
    public const string Id = "1";
    public const string GroupId = "1";
    public const string Name = "Dawn Wardens";
    public const int Level = 21;

    const int MostKept = 300;

    readonly Lock _lock = new();
    readonly string _path;
    readonly TimeProvider _clock;
    readonly Dice _dice;
    readonly GuildState _state;
    readonly IReadOnlyList<Table.Row> _remarks;

    public Guild(string folder, IEnumerable<Table.Row> members, IReadOnlyList<Table.Row> remarks, TimeProvider clock, Dice dice, Action<string> log)
    {
        _path = Path.Combine(folder, "guild.json");
        (_remarks, _clock, _dice) = (remarks, clock, dice);
        Members = [.. members.Select(row => new GuildMember(row["name"], row["role"]))];
        _state = SafeFile.Read(_path, StoredJson.Read<GuildState>, log) ?? Founded();
    }

    public IReadOnlyList<GuildMember> Members { get; }

    /// <summary>The newest message's number; the members speak up while somebody listens.</summary>
    public long Newest()
    {
        lock (_lock)
        {
            var now = _clock.GetUtcNow();
            if (now >= _state.NextRemark)
            {
                Remark(now);
                _state.NextRemark = now + TimeSpan.FromSeconds(60 + _dice.Below(240));
                Save();
            }
            return _state.LastMessage;
        }
    }

    public ChatMessage[] Latest(int count)
    {
        lock (_lock)
            return [.. _state.Messages.TakeLast(count)];
    }

    /// <summary>The members speak each reader's language; what players write stays as it is.</summary>
    public string TextOf(ChatMessage message, string language) =>
        message.Sender == "" && _remarks.FirstOrDefault(row => row["en"] == message.Text) is { Exists: true } remark ? remark[language] : message.Text;

    public void Write(Account account, string text, bool important, bool phrase)
    {
        lock (_lock)
        {
            var now = _clock.GetUtcNow();
            Add(account.Id, account.Name, text, now, important, phrase);
            var answer = now + TimeSpan.FromSeconds(5 + _dice.Below(25));
            if (answer < _state.NextRemark)
                _state.NextRemark = answer;
            Save();
        }
    }

    public void Say(string member, string text, bool important)
    {
        lock (_lock)
        {
            Add("", member, text, _clock.GetUtcNow(), important);
            Save();
        }
    }

    GuildState Founded()
    {
        var guild = new GuildState();
        var now = _clock.GetUtcNow();
        foreach (var (member, line, minutes) in ((int, int, int)[])[(4, 0, 190), (7, 0, 170), (7, 1, 169), (0, 3, 95), (3, 0, 40), (0, 5, 2)])
        {
            string name = Members[member].Name;
            string text = _remarks.Where(row => row["member"] == name).ElementAt(line)["en"];
            guild.Messages.Add(new ChatMessage(++guild.LastMessage, "", name, text, now - TimeSpan.FromMinutes(minutes), IsImportant: minutes == 95));
        }
        guild.Messages.Add(new ChatMessage(++guild.LastMessage, "", Members[2].Name, "WELCOME", now - TimeSpan.FromMinutes(1), IsPhrase: true));
        guild.NextRemark = now + TimeSpan.FromSeconds(30);
        return guild;
    }

    void Remark(DateTimeOffset now)
    {
        var recent = _state.Messages.TakeLast(30).Select(message => message.Text).ToHashSet();
        var open = _remarks.Where(row => !recent.Contains(row["en"])).ToArray();
        var remark = open[_dice.Below(open.Length)];
        Add("", remark["member"], remark["en"], now);
    }

    void Add(string sender, string name, string text, DateTimeOffset at, bool important = false, bool phrase = false)
    {
        _state.Messages.Add(new ChatMessage(++_state.LastMessage, sender, name, text, at, important, phrase));
        if (_state.Messages.Count > MostKept)
            _state.Messages.RemoveAt(0);
    }

    void Save() => SafeFile.Write(_path, StoredJson.Write(_state));
}

sealed record GuildMember(string Name, string Role);
