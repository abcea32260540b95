namespace Orvo.Chats;

/// <summary>The kinds of messages. Servers may send others.</summary>
public enum SubmitType
{
    Normal = 0,

    /// <summary>A message that only executives of the guild can write.</summary>
    Important = 1,
}
