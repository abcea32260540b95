namespace Orvo.Chats;

/// <summary>How a message was written.</summary>
public enum InputType
{
    Normal = 0,

    /// <summary>Chosen from the ready-made ones: its text is a key, and everybody reads it in their own language.</summary>
    FixedPhrase = 2,
}
