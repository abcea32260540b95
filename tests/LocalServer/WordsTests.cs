namespace Orvo.Server.Tests;

using System.Text.RegularExpressions;

/// <summary>Whatever the server can say is there in all languages.</summary>
public sealed partial class WordsTests
{
    const string Literal = @"""(?<words>(?:[^""\\]|\\.)*)""";

    static readonly string Pages = Path.Combine(TestServer.Assets, "Pages");

    static readonly HashSet<string> Translated =
    [
        "",
        "Orvo",
        .. Directory.GetFiles(Path.Combine(Pages, "words")).SelectMany(file => Table.Read(file).Rows)
            .Where(row => Consts.Language.List.All(language => row[language] != "")).Select(row => row["en"]),
    ];

    [Fact]
    public void WordsOfPagesAreTranslated() => AssertTranslated(Found(Pages, "*.html", InPage()));

    [Fact]
    public void WordsInTheCodeAreTranslated()
    {
        string code = Path.Combine(TestServer.Assets, "..", "src", "LocalServer");
        AssertTranslated([.. Found(code, "*.cs", Said()).SelectMany(argument => Captured(Choice(), argument)), .. Found(code, "*.cs", Handed())]);
    }

    [Fact]
    public void TextsForScreensAreTranslated() => AssertTranslated(
        from file in Directory.GetFiles(Path.Combine(TestServer.Assets, "Server", "texts"))
        from row in Table.Read(file).Rows
        where row["en"].Any(char.IsLetter)
        select row["en"]);

    [Theory]
    [InlineData("cards/cards", "skill skill_text ability ability_text")]
    [InlineData("Server/banners", "title line")]
    [InlineData("Server/draws", "name text")]
    [InlineData("Server/goals", "text")]
    [InlineData("Server/goods", "name text")]
    [InlineData("Server/news", "title text")]
    [InlineData("Server/packs", "name text")]
    [InlineData("Server/sites", "name text")]
    public void WordsOfTablesAreTranslated(string table, string columns) =>
        AssertTranslated(Table.Read(Path.Combine(TestServer.Assets, table + ".tsv")).Rows.SelectMany(row => columns.Split(' ').Select(column => row[column])));

    /// <summary>All tables are searched, so a second row is for an area that says it in another way.</summary>
    [Fact]
    public void NoTranslationStandsInTwoTables() => Assert.Empty(
        from file in Directory.GetFiles(Path.Combine(Pages, "words"))
        from row in Table.Read(file).Rows
        group Path.GetFileName(file) by string.Join('|', Consts.Language.List.Select(language => row[language])) into found
        where found.Count() > 1
        select $"{found.Key}: {string.Join(", ", found)}");

    /// <summary>No two cards have the same name, and no two phrases say the same.</summary>
    [Theory]
    [InlineData("cards/cards", "name_en name_ja name_de name_fr")]
    [InlineData("Server/phrases", "en ja de fr")]
    public void NoTranslationIsThatOfAnotherRow(string table, string columns)
    {
        var rows = Table.Read(Path.Combine(TestServer.Assets, table + ".tsv")).Rows.DistinctBy(row => row[columns.Split(' ')[0]]).ToArray();
        Assert.All(columns.Split(' '), column => Assert.Distinct(rows.Select(row => row[column])));
    }

    /// <summary>Japanese has a few more, where others count in words.</summary>
    [Fact]
    public void EachNumberAndEachPlaceIsInAllLanguages() => Assert.Empty(
        from file in Directory.GetFiles(Path.Combine(Pages, "words"))
        from row in Table.Read(file).Rows
        from language in Consts.Language.List
        where NumbersIn(row["en"]).Except(NumbersIn(row[language])).Any()
        select $"{row["en"]} | {row[language]}");

    static IEnumerable<string> NumbersIn(string text) => Number().Matches(text).Select(number => number.Value);

    static void AssertTranslated(IEnumerable<string> used)
    {
        string[] missing = [.. used.Except(Translated)];
        Assert.True(missing.Length == 0, "Not in assets/Pages/words:\n" + string.Join('\n', missing));
    }

    static IEnumerable<string> Found(string folder, string files, Regex pattern) =>
        Directory.GetFiles(folder, files, SearchOption.AllDirectories).SelectMany(file => Captured(pattern, File.ReadAllText(file)));

    static IEnumerable<string> Captured(Regex pattern, string text) =>
        pattern.Matches(text).SelectMany(match => match.Groups["words"].Captures).Select(words => words.Value);

    [GeneratedRegex(@"\{\d\}|\d+")]
    private static partial Regex Number();

    [GeneratedRegex("{{'(?<words>.+?)'}}")]
    private static partial Regex InPage();

    /// <summary>The argument of <c>Say</c>, up to its first bracket.</summary>
    [GeneratedRegex(@"\bSay\((?<words>(?:[^()""]|""(?:[^""\\]|\\.)*"")*)")]
    private static partial Regex Said();

    /// <summary>A text that is the argument, or one that a condition or a switch chooses.</summary>
    [GeneratedRegex(@"(?:^|[?:>] )\s*" + Literal)]
    private static partial Regex Choice();

    /// <summary>Texts that are handed to something that says them.</summary>
    [GeneratedRegex(@"Page\.Notice\(call, ""[^""]*"", " + Literal + @"(?:,\s*" + Literal + @")?|(?:\.Tell\(|new ListPage\(|new LoadException\(|Label = )\s*" + Literal)]
    private static partial Regex Handed();
}
