namespace Orvo.Server;

using System.Text.Json.Serialization;

/// <summary>The guild's memory, one file for all accounts of this server.</summary>
sealed class GuildState
{
    /// <summary>Tells older copies of the game, by this name, whether they can read the file. It is stored although it has no setter.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.Never)]
    public int Format => StoredJson.Format;

    public long LastMessage { get; set; }

    public List<ChatMessage> Messages { get; init; } = [];

    /// <summary>When one of the members next has something to say.</summary>
    public DateTimeOffset NextRemark { get; set; }

    /// <summary>Whether somebody has spoken here for the first time. The next remark greets him.</summary>
    public bool OwesGreeting { get; set; }
}

/// <summary>A line of the guild chat. <see cref="Sender"/> is an account's id, or empty for the guild's own members.</summary>
sealed record ChatMessage(long Id, string Sender, string Name, string Text, DateTimeOffset At, bool IsImportant = false, bool IsPhrase = false);
