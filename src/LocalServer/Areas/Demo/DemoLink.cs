namespace Orvo.Server;

/// <summary>A button of the demo page.</summary>
/// <param name="Link">A path that begins with a slash, or a message to the game.</param>
sealed record DemoLink(string Label, string Link)
{
    /// <summary>A button that forces the player's next answer to a path.</summary>
    /// <param name="how">Fields of <c>demo/set</c>, such as <c>empty=1</c>; <see cref="ForceCalls"/> lists them.</param>
    /// <param name="then">The page that opens afterwards, with a slash in front.</param>
    public static DemoLink Force(string label, string path, string how, string then = "") =>
        new(label, $"/demo/set?path={path}&{how}" + (then == "" ? "" : "&then=" + PageMessage.Escape(then)));
}
