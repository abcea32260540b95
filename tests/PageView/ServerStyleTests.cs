namespace Orvo.Pages.Tests;

using System.Text.RegularExpressions;

/// <summary>The style of the built-in server's pages: sheets, <c>style</c> elements and <c>style</c> attributes. What a page misspells has no effect.</summary>
public sealed partial class ServerStyleTests
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "ServerPages");

    public static string Sheet => File.ReadAllText(Path.Combine(Folder, "style.css"));

    static readonly Units Units = new(16, 16, new Viewport(320, 480, 1));

    [Fact]
    public void EachPropertyIsKnownAndTakesItsValue()
    {
        var lines = Directory.GetFiles(Folder, "*", SearchOption.AllDirectories)
            .SelectMany(file => LinesOf(File.ReadAllText(file)).Select(line => (File: Path.GetRelativePath(Folder, file), Line: line))).ToList();
        Assert.True(lines.Count > 500, "The pages are not where the test looks for them");
        var values = lines.Select(item => item.Line.Split(':')[^1].Trim()).Distinct().ToList();
        string[] wrong = [.. lines.Where(item => !IsUnderstood(item.Line, values)).Select(item => $"{item.File}: {item.Line}")];
        Assert.True(wrong.Length == 0, string.Join('\n', wrong));
    }

    [Theory]
    [InlineData("dislay: flex")]
    [InlineData("display: flx")]
    [InlineData("border: 1px sold red")]
    [InlineData("margin: 0 8xp")]
    [InlineData("background: linear-gradiant(red, blue)")]
    [InlineData("transform: scal(.9)")]
    [InlineData("filter: brigtness(1.2)")]
    public void AMistakeIsNoticed(string line) => Assert.False(IsUnderstood(line, ["block", "2px", "none"]));

    [Fact]
    public void ACardsValuesAreAsHighAsItsPicture()
    {
        string rows = string.Concat(Enumerable.Repeat("<div class=row><span class=grow>Accuracy</span><b>80</b></div>", 9));
        using var page = ShowInLowWindow($"<div class=portrait><span class=card></span><div class='panel rows tight'>{rows}</div></div>");
        Assert.Equal(page.AreaOf(".card").Height, page.AreaOf(".panel").Height);
    }

    /// <summary>The buttons that lead on have a shadow below them, which hides what the page scrolls behind it.</summary>
    [Fact]
    public void WhatFollowsTheButtonsThatLeadOnKeepsItsUpperEdge()
    {
        using var page = ShowInLowWindow("<div class=onward><div class=buttons><button>Again</button><button>Back</button></div></div><a class=button>Home</a>");
        Assert.Equal(8, page.AreaOf("a").Top - page.AreaOf(".buttons").Bottom);
    }

    static TestPage ShowInLowWindow(string body) => TestPage.Show($"<!DOCTYPE html><style>{Sheet}</style>{body}", height: 400);

    /// <summary>All declarations of a file.</summary>
    static IEnumerable<string> LinesOf(string text)
    {
        text = Placeholder().Replace(Comment().Replace(text, ""), match => match.Value[2] is '#' or '^' or '/' or '>' ? "" : "1");
        var blocks = Style().Matches(text).Select(match => match.Groups["text"].Value).DefaultIfEmpty(text.Contains('<') ? "" : text)
            .SelectMany(sheet => Block().Matches(sheet)).Concat(Attribute().Matches(text));
        return blocks.SelectMany(block => CssText.Split(block.Groups["lines"].Value, ';')).Where(line => line.Trim() != "");
    }

    /// <summary>Whether each word of a value has an effect: with nonsense in its place the style would be another.</summary>
    /// <param name="others">Values that the style may have had before, so that the usual ones have an effect, too.</param>
    static bool IsUnderstood(string line, List<string> others)
    {
        if (Declaration.ParseAll(line) is not [var declaration])
            return false;
        if (declaration.IsVariable || declaration.UsesVariables)
            return true;
        var words = CssText.Words(declaration.Value);
        return words.Index().All(word =>
        {
            string garbled = string.Join(' ', words.Select((other, index) => index == word.Index ? "nonsense" : other));
            return word.Item == "none"
                || others.Prepend("initial").Any(before => StyleAfter(declaration, before, declaration.Value) != StyleAfter(declaration, before, garbled));
        });
    }

    static string StyleAfter(Declaration declaration, params string[] values)
    {
        var style = new ComputedStyle();
        foreach (string value in values)
            declaration.Property!.Set(new StyleScope(style, ComputedStyle.Initial, Units), value);
        return Describe(style);
    }

    static string Describe(object? value) => value switch
    {
        Array items => string.Join(' ', items.Cast<object?>().Select(Describe)),
        ComputedStyle or TextStyle => string.Join('\n', value.GetType().GetFields().Where(field => !field.IsStatic).Select(field => Describe(field.GetValue(value)))),
        _ => $"{value}",
    };

    [GeneratedRegex(@"/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex Comment();

    /// <summary>What the server fills in.</summary>
    [GeneratedRegex(@"\{\{.*?\}\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex("<style>(?<text>.*?)</style>", RegexOptions.Singleline)]
    private static partial Regex Style();

    [GeneratedRegex(@"\{(?<lines>[^{}]*)\}")]
    private static partial Regex Block();

    [GeneratedRegex("style=\"(?<lines>[^\"]*)\"")]
    private static partial Regex Attribute();
}
