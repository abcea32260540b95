namespace Orvo.Server;

using System.Text.Json;

/// <summary>The Dawn Wardens: the players of this server, and eight members who say something now and then.</summary>
sealed class Guild
{
    public const string Id = "1";
    public const string GroupId = "1";
    public const string Name = "Dawn Wardens";
    public const int Level = 21;

    const int MostKept = 300;

    readonly Lock turn = new();
    readonly string path;
    readonly TimeProvider clock;
    readonly Dice dice;
    readonly GuildState state;
    readonly IReadOnlyList<Table.Row> remarks;

    public Guild(string folder, IEnumerable<Table.Row> members, IReadOnlyList<Table.Row> remarks, TimeProvider clock, Dice dice, Action<string> log)
    {
        path = Path.Combine(folder, "guild.json");
        (this.remarks, this.clock, this.dice) = (remarks, clock, dice);
        Members = [.. members.Select(row => new GuildMember(row["name"], row["role"]))];
        state = SafeFile.Read(path, bytes => JsonSerializer.Deserialize(bytes, WorldJson.Default.GuildState), log) ?? Founded();
    }

    public IReadOnlyList<GuildMember> Members { get; }

    /// <summary>The newest message's number; the members speak up while somebody listens.</summary>
    public long Newest()
    {
        lock (turn)
        {
            var now = clock.GetUtcNow();
            if (now >= state.NextRemark)
            {
                Remark(now);
                state.NextRemark = now + TimeSpan.FromSeconds(60 + dice.Below(240));
                Save();
            }
            return state.LastMessage;
        }
    }

    public ChatMessage[] Latest(int count)
    {
        lock (turn)
            return [.. state.Messages.TakeLast(count)];
    }

    /// <summary>The members speak each reader's language; what players write stays as it is.</summary>
    public string TextOf(ChatMessage message, string language) =>
        message.Sender == "" && remarks.FirstOrDefault(row => row["en"] == message.Text) is { IsThere: true } remark ? remark[language] : message.Text;

    public void Write(Account account, string text, bool important, bool phrase)
    {
        lock (turn)
        {
            var now = clock.GetUtcNow();
            Add(account.Id, account.Name, text, now, important, phrase);
            var answer = now + TimeSpan.FromSeconds(5 + dice.Below(25));
            if (answer < state.NextRemark)
                state.NextRemark = answer;
            Save();
        }
    }

    public void Say(string member, string text, bool important)
    {
        lock (turn)
        {
            Add("", member, text, clock.GetUtcNow(), important);
            Save();
        }
    }

    GuildState Founded()
    {
        var guild = new GuildState();
        var now = clock.GetUtcNow();
        foreach (var (member, line, minutes) in ((int, int, int)[])[(4, 0, 190), (7, 0, 170), (7, 1, 169), (0, 3, 95), (3, 0, 40), (0, 5, 2)])
        {
            var name = Members[member].Name;
            var text = remarks.Where(row => row["member"] == name).ElementAt(line)["en"];
            guild.Messages.Add(new ChatMessage(++guild.LastMessage, "", name, text, now - TimeSpan.FromMinutes(minutes), IsImportant: minutes == 95));
        }
        guild.Messages.Add(new ChatMessage(++guild.LastMessage, "", Members[2].Name, "WELCOME", now - TimeSpan.FromMinutes(1), IsPhrase: true));
        guild.NextRemark = now + TimeSpan.FromSeconds(30);
        return guild;
    }

    void Remark(DateTimeOffset now)
    {
        var recent = state.Messages.TakeLast(30).Select(message => message.Text).ToHashSet();
        var open = remarks.Where(row => !recent.Contains(row["en"])).ToArray();
        var remark = open[dice.Below(open.Length)];
        Add("", remark["member"], remark["en"], now);
    }

    void Add(string sender, string name, string text, DateTimeOffset at, bool important = false, bool phrase = false)
    {
        state.Messages.Add(new ChatMessage(++state.LastMessage, sender, name, text, at, important, phrase));
        if (state.Messages.Count > MostKept)
            state.Messages.RemoveAt(0);
    }

    void Save() => SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(state, WorldJson.Default.GuildState));
}

sealed record GuildMember(string Name, string Role);
