namespace Orvo.Host;

using System.Globalization;
using Orvo.Network;
using SkiaSharp;

/// <summary>The options of the command line.</summary>
sealed record Options
{
    /// <summary>The command that starts this program; <c>./play</c> hands it to .NET.</summary>
    public static string Program { get; } = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "Orvo" ? "./Orvo" : "./play";

    public static string Help { get; } = """
        ./play                  the game
          --server URL          play on another server than the built-in one
          --data DIR            where settings, downloads and the built-in server's world are kept
          --lang ja|en|de|fr    the language, until the player chooses one in the settings
          --size 540x960        size of the window in pixels
          --dpi N               dots to the inch, kept for later starts: from 7 inches on it is a tablet with slim bars
          --seed N              the same random numbers every time
          --skip-prologue       new accounts on the built-in server begin at home; also with --serve
          --headless            no window; pictures still work
          --fast                as fast as the machine can
        ./play --gallery [NAME] every screen and widget in every state, or the template at that path
          --data DIR            keeps what is set there; without it every page begins clean
          --shots DIR           a picture of each instead
        ./play --drive          plays by commands: one a line, one line of JSON for each
        ./play --monkey MINUTES plays at random and reports what broke
          --shots DIR           a picture of where each failure ended
        ./play --serve PORT     only the game server
        ./play --bench          measures speed
        """.Replace("./play", Program, StringComparison.Ordinal);

    public Mode Mode { get; private set; }
    public string? Gallery { get; private set; }
    public string? Shots { get; private set; }
    public string Part { get; private set; } = "";
    public string? Server { get; private set; }

    /// <summary>
    /// The folder for settings, downloads and the built-in server's world. Each server has one of its own unless it is named: an
    /// account is worth nothing on another one.
    /// </summary>
    public string Data { get => field ?? Path.Combine(DefaultData, FolderOf(Server)); set; }

    /// <summary>Whether the command line has named the folder.</summary>
    public bool HasOwnData { get; private set; }

    public string? Language { get; set; }
    public SKSizeI Size { get; set; } = new(540, 960);

    /// <summary>Whether the size was asked for, and holds whatever the screen is.</summary>
    public bool HasOwnSize { get; set; }

    public float? Dpi { get; private set; }
    public int? Seed { get; set; }
    public bool IsHeadless { get; set; }
    public bool IsFast { get; set; }
    public bool SkipsPrologue { get; set; }

    public int Port { get; private set; }
    public double Minutes { get; private set; }

    static string DefaultData => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Orvo");

    static string FolderOf(string? server) =>
        Uri.TryCreate(server, UriKind.Absolute, out var address) ? Path.Combine("servers", address.Authority.Replace(':', '-')) : "";

    /// <exception cref="FormatException">Something can't be understood; the message says what.</exception>
    public static Options Parse(IReadOnlyList<string> arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            string? next = i + 1 < arguments.Count && !arguments[i + 1].StartsWith("--", StringComparison.Ordinal) ? arguments[i + 1] : null;
            bool takesNext = options.Set(name, next);
            if (takesNext && next != null)
                i++;
        }

        if (options is { Shots: not null, Mode: Mode.Play })
        {
            options.Mode = Mode.Gallery;
            options.Gallery = "";
        }

        // Who only makes pictures or gives commands needs no screen.
        if (!GameWindow.HasDisplay && (options.Shots != null || options.Mode is Mode.Drive or Mode.Monkey))
            options.IsHeadless = true;
        return options;
    }

    /// <returns>Whether the option takes the next word.</returns>
    bool Set(string name, string? next)
    {
        string Needed() => next ?? throw new FormatException($"{name} needs a value");
        switch (name)
        {
            case "--help": Mode = Mode.Help; return false;
            case "--headless": IsHeadless = true; return false;
            case "--fast": IsFast = true; return false;
            case "--skip-prologue": SkipsPrologue = true; return false;
            case "--drive": Mode = Mode.Drive; return false;
            case "--bench":
                Mode = Mode.Bench;
                Part = next ?? "";
                return true;
            case "--gallery":
                Mode = Mode.Gallery;
                Gallery = next ?? "";
                return true;
            case "--monkey":
                Mode = Mode.Monkey;
                Minutes = Number(name, Needed(), least: 0, most: 10_000);
                return true;
            case "--serve":
                Mode = Mode.Serve;
                Port = (int)Number(name, Needed(), least: 0, most: ushort.MaxValue);
                return true;
            case "--shots": Shots = Needed(); return true;
            case "--server": Server = ReadAddress(Needed()); return true;
            case "--data":
                Data = Path.GetFullPath(Needed());
                HasOwnData = true;
                return true;
            case "--lang": Language = ReadLanguage(Needed()); return true;
            case "--dpi": Dpi = (float)Number(name, Needed(), least: 0, most: 10_000); return true;
            case "--seed": Seed = (int)Number(name, Needed(), least: int.MinValue, most: int.MaxValue); return true;
            case "--size":
                Size = ReadSize(Needed());
                HasOwnSize = true;
                return true;
            default: throw new FormatException($"unknown option {name}");
        }
    }

    static double Number(string name, string text, double least, double most) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && number >= least && number <= most
            ? number
            : throw new FormatException(string.Create(CultureInfo.InvariantCulture, $"{name} needs a number from {least} to {most}, not '{text}'"));

    static string ReadLanguage(string text) => Consts.Language.List.Contains(text)
        ? text
        : throw new FormatException($"the languages are {string.Join(", ", Consts.Language.List)}, not '{text}'");

    static string ReadAddress(string text) => NetworkUtility.IsWebAddress(text)
        ? text
        : throw new FormatException($"a server's address looks like http://localhost:8080, not '{text}'");

    static SKSizeI ReadSize(string text)
    {
        if (text.Split('x') is [var width, var height]
            && int.TryParse(width, CultureInfo.InvariantCulture, out int x) && int.TryParse(height, CultureInfo.InvariantCulture, out int y)
            && x is >= 100 and <= 8000 && y is >= 100 and <= 8000)
            return new SKSizeI(x, y);
        throw new FormatException($"a size looks like 540x960, not '{text}'");
    }
}
