/*
 * Runs the game without a window through its text commands and checks the answers. Drive joins the
 * commands into one input, lets a Driver work through them on a GameHost, and returns one answer
 * line per command. Within a run the commands share one game, so each acts on the screen that
 * those before it opened. The temporary folder holds the game's data and the test's own page until
 * Dispose removes it.
 */
namespace Orvo.Game.Tests;

using Orvo.Drive;
using Orvo.Host;

/// <summary>One answer for each command, whatever it asks for.</summary>
public sealed class DriverTests : IDisposable
{
    /// <summary>
    /// The order matters: "type" writes into the field clicked just before, and "tree" then finds
    /// that text in spite of its lower case. An answer may be a mere fragment, as it only has to be
    /// contained in the real one. The last word of "until" is the seconds, the rest the name, with
    /// or without quotes. "get" gives 0.8 back as a number, but 012345678901 as text, which keeps
    /// its leading zero.
    /// </summary>
    static readonly (string Command, string Answer)[] Talk =
    [
        ("open template:Prefab/Ui/Input", """{"ok":true}"""),
        ("click InputField", """{"ok":true}"""),
        ("type Größe 勝利", """{"ok":true}"""),
        ("tree größe", "\"text\":\"Größe 勝利\""),
        ("click Gone", """{"ok":false,"reason":"there is no 'Gone'"}"""),
        ("until Gone for ever 1", """{"ok":false,"reason":"'Gone for ever' did not come within 1 seconds"}"""),
        ("until \"Größe 勝利\" 1", """{"ok":true}"""),
        ("set greeting Good day", """{"ok":true}"""),
        ("get greeting", """{"ok":true,"value":"Good day"}"""),
        ("set volume 0.8", """{"ok":true}"""),
        ("get volume", """{"ok":true,"value":0.8}"""),
        ("set id 012345678901", """{"ok":true}"""),
        ("get id", """{"ok":true,"value":"012345678901"}"""),
        ("key AC Back", """{"ok":true}"""),
        ("key Nothing", """{"ok":false,"reason":"there is no key 'Nothing'"}"""),
        ("tap 10", """{"ok":false,"reason":"tap needs more"}"""),
        ("dance", """{"ok":false,"reason":"there is no command 'dance'"}"""),
        ("open template:Gone", """{"ok":false,"reason":"there is no template 'Gone'"}"""),
        ("open gallery:LaneGame", "The nearest are Lane game, "),
        ("open gallery:Weapons/73", "The nearest are Weapons/073 "),
        ("open gallery:Widgets/Controls", """{"ok":true}"""),
        ("tree Controls/Choices/On", "\"type\":\"Toggle\""),
        ("open gallery:battle board", """{"ok":true}"""),
        ("tree ×17", "\"type\":\"Text3D\""),
        ("state", "\"dialogs\":[]"),
        ("open gallery:Formation/Save", """{"ok":true}"""),
        ("click Save", """{"ok":true}"""), // the button, not the title
        ("wait 1", """{"ok":true}"""),
        ("state", "\"dialogs\":[]"),
        ("open gallery:Operations/Own turn", """{"ok":true}"""),
        ("wait 1", """{"ok":true}"""),
        ("key Down", """{"ok":true}"""),
        ("step 2", """{"ok":true}"""),
        ("click ToggleSkip", """{"ok":true}"""), // its panel slides in
        ("tree ToggleSkip", "\"value\":true"),
        ("quit", """{"ok":true}"""),
    ];

    readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>
    /// Zip would silently stop at the shorter side, but Drive has already checked that there are as
    /// many answers as commands.
    /// </summary>
    [Fact]
    public void EachCommandHasItsAnswer() => Assert.All(Talk.Zip(Drive([.. Talk.Select(static line => line.Command)])),
        static pair => Assert.Contains(pair.First.Answer, pair.Second));

    [Fact]
    public void WhatHasComeCanBeClickedAtOnce()
    {
        // The blank in the file name is deliberate: "reply" has to take the rest of its line as
        // the path.
        string page = Path.Combine(_folder.Path, "own page");
        File.WriteAllText(
            page, """<h1>Größe</h1><input id="who" placeholder="Your name"><button onclick="this.textContent = 'Hello ' + who.value">Greet</button>""");

        // No command waits a fixed time: a click follows straight after the "until" that saw its
        // target. The reply has to be set before Help is clicked, as that click asks for the page.
        // "Hello Bo" appears only if the typed name reached the input and the button's script ran.
        string[] answers = Drive(
            "until Next", "click OK", "click Next", "until New game", "click New game", "until Quest", "click Menu", "click Settings", "click Sound",
            "key Escape", $"reply /help/detail?from=menu {page}", "click Help", "until Größe", "click Your name", "type Bo", "click Greet",
            "until Hello Bo");

        Assert.All(answers, static answer => Assert.Equal("""{"ok":true}""", answer));
    }

    string[] Drive(params string[] commands)
    {
        var options = Options.Parse(["--drive", "--headless", "--fast", "--skip-prologue", "--lang", "en", "--lang", "en", "--data", _folder.Path]);
        var answers = new StringWriter();
        // The second test sends no "quit", so Run also has to return at the end of the input. The
        // host is disposed before the answers are read.
        using (var host = new GameHost(options))
            new Driver(host, options, new StringReader(string.Join('\n', commands)), answers).Run();

        string[] lines = answers.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // An answer with a line break inside, or a command without an answer, would shift the
        // pairs, so the count is checked first.
        Assert.Equal(commands.Length, lines.Length);
        return lines;
    }
}
