namespace Orvo.Chats;

/// <summary>A message of the guild's chat. Two are equal when all their values are.</summary>
public sealed record Chat()
{
    public Chat(string name, string gmtDate, string message, bool isMine, SubmitType submitType, InputType inputType)
        : this()
    {
        Name = name;
        Date = gmtDate;
        Message = message;
        IsMine = isMine;
        SubmitType = submitType;
        InputType = inputType;
    }

    /// <summary>The name of the sender.</summary>
    public string Name { get; set; } = "";

    /// <summary>The date, as the server wrote it.</summary>
    public string Date { get; set; } = "";

    public string Message { get; set; } = "";

    public bool IsMine { get; set; }

    public SubmitType SubmitType { get; set; }

    public InputType InputType { get; set; }
}
