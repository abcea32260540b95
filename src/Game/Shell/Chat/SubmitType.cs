namespace Orvo.Chats;

/// <summary>The kind of a message. Servers may send others.</summary>
public enum SubmitType
{
    Normal = 0,

    /// <summary>Only executives of the guild can write one.</summary>
    Important = 1,
}
