namespace Orvo.Server;

/// <summary>The music that pages ask for. Whatever plays goes on until something else is asked for.</summary>
static class Music
{
    /// <summary>The music of the home screen, and of all pages between the modes.</summary>
    public const string Home = "bg_aurentide";

    /// <summary>Plays the music of a result. The fight's own would go on if the player has skipped its end.</summary>
    public static string After(bool isWon) => Play(isWon ? "bg_solmaren_2" : "bg_oldruvan_2");

    public static string Play(string label) => PageMessage.To("music.play", ("file", label));
}
