namespace Orvo.Pages;

/// <summary>Where a value is being read: the style that it goes into, and what it counts from.</summary>
sealed class StyleScope(ComputedStyle style, ComputedStyle parent, Units units, Action<string, string>? reportUnsupported = null)
{
    public ComputedStyle Style => style;

    public ComputedStyle Parent => parent;

    /// <summary>Settled before everything else, as other values count in it.</summary>
    public Units Units { get; set; } = units;

    /// <summary>Reports a value that makes sense in a browser, but not here.</summary>
    public void ReportUnsupported(string property, string value) => reportUnsupported?.Invoke(property, value);

    public Length? Length(string text) => LengthParser.Parse(text, Units);

    /// <summary>A width or a height, which may also depend on what is inside.</summary>
    public Length? Size(string text) => text switch
    {
        "auto" or "none" => Pages.Length.Auto,
        "min-content" => Pages.Length.MinContent,
        "max-content" => Pages.Length.MaxContent,
        "fit-content" or "-webkit-fit-content" or "-moz-fit-content" => Pages.Length.FitContent,
        "-webkit-fill-available" or "stretch" => new Length(0, 1),
        _ => Length(text),
    };

    public SkiaSharp.SKColor? Color(string text) => CssColors.Parse(text, style.Text.Color);
}
