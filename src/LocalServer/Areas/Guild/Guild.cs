namespace Orvo.Server;

/// <summary>The Dawn Wardens: the players of this server, and eight members who say something now and then.</summary>
sealed class Guild
{
    public const string Id = "1";
    public const string GroupId = "1";
    public const string Name = "Dawn Wardens";
    public const int Level = 21;

    const int MostKept = 300;

    /// <summary>The remark that answers a newcomer's first words, and is never made otherwise.</summary>
    const string Greeting = "Welcome! I have counted you, too. Questions? Menu > Help.";

    static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(5);

    readonly Lock _lock = new();
    readonly string _path;
    readonly TimeProvider _clock;
    readonly Dice _dice;
    readonly IReadOnlyList<Table.Row> _remarks;
    readonly Action<string> _log;

    /// <summary>What the guild remembers; null until it has been asked for, and while its file can't be read.</summary>
    GuildState? _state;

    public Guild(string folder, IEnumerable<Table.Row> members, IReadOnlyList<Table.Row> remarks, TimeProvider clock, Dice dice, Action<string> log)
    {
        _path = Path.Combine(folder, "guild.json");
        _remarks = remarks;
        _clock = clock;
        _dice = dice;
        _log = log;
        Members = [.. members.Select(row => new GuildMember(row["name"], row["role"]))];
    }

    public IReadOnlyList<GuildMember> Members { get; }

    GuildState State => _state ??= SafeFile.Read(_path, StoredJson.Read<GuildState>, _log) ?? Founded();

    /// <summary>Lets a player hear at the sign-in, and not in the middle of a chat, that the guild's file can't be read.</summary>
    /// <exception cref="LoadException"/>
    public void Load()
    {
        lock (_lock)
            _ = State;
    }

    /// <summary>The newest message's number; the members speak up while somebody listens.</summary>
    public long Newest()
    {
        lock (_lock)
        {
            var now = _clock.GetUtcNow();
            if (State.NextRemark > now + LongestSilence) // the clock was set back
                State.NextRemark = now + LongestSilence;
            if (now >= State.NextRemark)
                Remark(now);
            return State.LastMessage;
        }
    }

    /// <summary>
    /// The newest messages. If none of them is important, the last one that was takes the place of the oldest: the chat's funnel finds
    /// only what is among them.
    /// </summary>
    public ChatMessage[] Latest(int count)
    {
        lock (_lock)
        {
            ChatMessage[] latest = [.. State.Messages.TakeLast(count)];
            if (latest.Length > 1 && !latest.Any(message => message.IsImportant) && State.Messages.FindLast(message => message.IsImportant) is { } notice)
                latest[0] = notice;
            return latest;
        }
    }

    /// <summary>The text of a message. The members speak each reader's language; what players write stays as it is.</summary>
    public string TextOf(ChatMessage message, string language) =>
        message.Sender == "" && _remarks.FirstOrDefault(row => row["en"] == message.Text) is { Exists: true } remark ? remark[language] : message.Text;

    public void Write(Account account, string text, bool important, bool phrase, bool isNewcomer)
    {
        lock (_lock)
        {
            Change(state =>
            {
                var now = _clock.GetUtcNow();
                Add(state, account.Id, account.Name, text, now, important, phrase);
                var answer = now + TimeSpan.FromSeconds(5 + _dice.Below(25));
                if (answer < state.NextRemark)
                    state.NextRemark = answer;
                state.OwesGreeting |= isNewcomer;
            });
        }
    }

    public void Say(string member, string text, bool important)
    {
        lock (_lock)
            Change(state => Add(state, "", member, text, _clock.GetUtcNow(), important));
    }

    GuildState Founded()
    {
        var guild = new GuildState();
        var now = _clock.GetUtcNow();

        // Who has said which of his remarks, and how many minutes ago.
        foreach (var (member, line, minutes) in ((int, int, int)[])[(4, 0, 190), (7, 0, 170), (7, 1, 169), (0, 3, 95), (3, 0, 40), (0, 5, 2)])
        {
            string name = Members[member].Name;
            string text = _remarks.Where(row => row["member"] == name).ElementAt(line)["en"];
            Add(guild, "", name, text, now - TimeSpan.FromMinutes(minutes), important: minutes == 95);
        }
        Add(guild, "", Members[2].Name, "WELCOME", now - TimeSpan.FromMinutes(1), phrase: true);
        guild.NextRemark = now + TimeSpan.FromSeconds(30);
        return guild;
    }

    /// <summary>Lets a member say something. While nothing can be saved they keep quiet, and the player's chat goes on.</summary>
    void Remark(DateTimeOffset now)
    {
        var recent = State.Messages.TakeLast(30).Select(message => message.Text).ToHashSet();
        var said = _remarks.Where(row => row["member"] != ""); // the others only translate what older chats hold
        var open = said.Where(row => State.OwesGreeting ? row["en"] == Greeting : row["en"] != Greeting && !recent.Contains(row["en"])).ToArray();
        var remark = open[_dice.Below(open.Length)];
        var next = now + TimeSpan.FromSeconds(60 + _dice.Below(240));
        try
        {
            Change(state =>
            {
                Add(state, "", remark["member"], remark["en"], now);
                state.NextRemark = next;
                state.OwesGreeting = false;
            });
        }
        catch (SaveException e)
        {
            _log(e.Message);
            State.NextRemark = next;
        }
    }

    static void Add(GuildState state, string sender, string name, string text, DateTimeOffset at, bool important = false, bool phrase = false)
    {
        state.LastMessage++;
        state.Messages.Add(new ChatMessage(state.LastMessage, sender, name, text, at, important, phrase));
        if (state.Messages.Count > MostKept)
            state.Messages.RemoveAt(0);
    }

    /// <summary>Changes what the guild remembers, and stores it. What can't be saved has not happened.</summary>
    void Change(Action<GuildState> change)
    {
        byte[] before = StoredJson.Write(State);
        change(State);
        try
        {
            SafeFile.Write(_path, StoredJson.Write(State));
        }
        catch (SaveException)
        {
            _state = StoredJson.Read<GuildState>(before);
            throw;
        }
    }
}

sealed record GuildMember(string Name, string Role);
