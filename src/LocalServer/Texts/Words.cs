namespace Orvo.Server;

/// <summary>All that the server says, in four languages and found by the English. Each area has a table of its own.</summary>
sealed class Words(string folder)
{
    const string Common = "Common";

    readonly Lazy<ILookup<string, (string Area, Table.Row Row)>> _byEnglish = new(() => (
        from file in Directory.EnumerateFiles(folder, "*.tsv")
        let area = Path.GetFileNameWithoutExtension(file)
        orderby area != Common, area
        from row in Table.Read(file).Rows
        select (area, row)).ToLookup(entry => entry.row["en"]));

    /// <summary>Translates words. Those that are in no table stay English.</summary>
    /// <param name="area">The area whose table goes first, before the common one: on a map "You" marks a place.</param>
    public string Say(string english, string language, string area = Common) =>
        _byEnglish.Value[english].OrderBy(entry => entry.Area != area).Select(entry => entry.Row[language]).FirstOrDefault(text => text != "") ?? english;
}
