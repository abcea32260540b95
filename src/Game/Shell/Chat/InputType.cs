namespace Orvo.Chats;

/// <summary>The ways to write a message.</summary>
public enum InputType
{
    Normal = 0,

    /// <summary>The message was chosen from the ready-made ones: its text is a key, and everybody reads it in their own language.</summary>
    FixedPhrase = 2,
}
