namespace Orvo.Server;

/// <summary>What an account remembers of the prologue. One that remembers nothing is past it.</summary>
sealed class TutorialState
{
    /// <summary>The page that the story has reached; null when it is finished.</summary>
    public int? Page { get; set; }

    /// <summary>What home still has to point at, in this order: "quest", "battle".</summary>
    public List<string> Hints { get; set; } = [];

    /// <summary>How often the next call of the prologue is redirected, as the demo page has asked.</summary>
    public int Detours { get; set; }

    public static TutorialState OfNewPlayer() => new() { Page = 0, Hints = ["quest", "battle"] };

    /// <summary>Notes that the story has reached a page. The page only rises, and a finished prologue stays finished.</summary>
    public void Reach(int page)
    {
        if (Page < page)
            Page = page;
    }
}
