namespace Orvo.Server;

/// <summary>A line of the player's own news, with the page it leads to. It is kept in English and translated when it is read.</summary>
/// <param name="Text">What has happened; {0} stands for the subject, or for the name of the card.</param>
sealed record Happening(string Text, string Page, string Subject = "", long Card = 0)
{
    public bool IsSeen { get; set; }
}
