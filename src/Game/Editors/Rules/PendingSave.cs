namespace Orvo.Editors;

/// <summary>The last grid that was sent, kept in the settings until the server has accepted it. The formation editor offers to restore it.</summary>
static class PendingSave
{
    public static bool Exists => SystemData.GetDeckEdit().Length > 0;

    public static void Keep(DeckGrid grid) => SystemData.SetDeckEdit(Write(grid));

    public static void Clear() => SystemData.SetDeckEdit("");

    /// <summary>The entries of the kept grid, as far as they can be read.</summary>
    public static Dictionary<string, string> Recall() => Read(SystemData.GetDeckEdit()).Pairs;

    /// <summary>The text in which a grid is kept. Nothing in it is escaped.</summary>
    public static string Write(DeckGrid grid) => $"{string.Concat(DeckForm.Write(grid).Select(static pair => $"{pair.Key}={pair.Value}&"))}reload_flag=1";

    /// <summary>Reads a record up to its end mark. A formation that the server sends has the same form. Of repeated keys the first counts.</summary>
    /// <returns>The pairs, and whether there was nothing else between them.</returns>
    public static (Dictionary<string, string> Pairs, bool IsSound) Read(string text)
    {
        var pieces = text.Split('&').TakeWhile(static piece => !piece.Contains("reload")).Select(static piece => piece.Split('=', 2)).ToList();
        var pairs = new Dictionary<string, string>();
        foreach (string[]? piece in pieces.Where(static piece => piece.Length == 2))
            pairs.TryAdd(piece[0], piece[1]);
        return (pairs, pieces.TrueForAll(static piece => piece.Length == 2));
    }
}
