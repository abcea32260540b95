namespace Orvo.Chats;

/// <summary>A message of the guild's chat.</summary>
/// <param name="Date">As the server wrote it.</param>
public sealed record Chat(string Name, string Date, string Message, bool IsMine, SubmitType SubmitType, InputType InputType);
