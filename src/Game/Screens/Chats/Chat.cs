namespace Orvo.Chats;

/// <summary>A message of the guild's chat.</summary>
/// <param name="Date">As the server wrote it.</param>
public sealed record Chat(string Name, string Date, string Message, bool IsMine, SubmitType SubmitType, InputType InputType);

public enum SubmitType
{
    Normal,
    Important,
}

public enum InputType
{
    Normal = 0,
    FixedPhrase = 2,
}
