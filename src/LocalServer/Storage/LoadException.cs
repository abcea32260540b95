namespace Orvo.Server;

/// <summary>A file that may be sound can't be used now. Neither it nor its copy is touched, so that nothing is lost once it can.</summary>
/// <param name="words">What happened and what to do, in English; {0} stands for the file.</param>
sealed class LoadException(string words, string path, Exception? cause = null) : Exception(string.Format(words, path), cause)
{
    public static LoadException OfNewerVersion() =>
        new LoadException("Your game was saved by a newer version. Nothing is lost: play on with that version.", "");

    /// <param name="say">Translates words for the player.</param>
    public string Tell(Func<string, string> say) => string.Format(say(words), path);
}
