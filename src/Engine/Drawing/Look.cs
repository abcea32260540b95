/*
 * Holds named colours and text styles and teaches templates to turn text into drawing values.
 * Register adds the readers; those for outlines, shadows and gradients share its local ColorOf,
 * and the style reader goes through FindStyle. The Look data is asked for at each reading, not
 * when registering.
 */
namespace Orvo.Engine;

/// <summary>The names of colours and text styles, as <c>Look.xml</c> gives them.</summary>
public sealed class Look
{
    public List<NamedColor> color = [];
    public List<NamedStyle> style = [];

    /// <summary>
    /// The first entry of that name counts, with case observed. An unknown name gives null, but a
    /// found entry with an unreadable value throws a FormatException.
    /// </summary>
    public Color? FindColor(string name) => color.Find(item => item.name == name) is { } found ? Color.Parse(found.value) : null;

    public TextStyle? FindStyle(string name)
    {
        if (style.Find(item => item.name == name) is not { } found)
            return null;
        // A style's colour may be written out or be a name from the list above; if neither fits,
        // it is white.
        var paint = Color.TryParse(found.color, out var written) ? written : FindColor(found.color) ?? Color.White;
        return new TextStyle(found.size, found.line > 0 ? found.line : found.size * TextStyle.UsualLine, paint, found.bold);
    }

    /// <summary>Lets templates write colours, text styles and pictures by name.</summary>
    internal static void Register(Templates templates)
    {
        var readers = templates.Readers;
        readers.Add(ColorOf);
        readers.Add(text => Outline.Read(text, ColorOf));
        readers.Add(text => Shadow.Read(text, ColorOf));
        readers.Add(text => Gradient.Read(text, ColorOf));
        readers.Add(text => templates.Data<Look>("Look")?.FindStyle(text) ?? throw new TemplateException($"there is no text style '{text}'"));
        readers.Add(text => World.The<Pictures>().Find(text)
            ?? throw new TemplateException($"there is no picture '{text}'") { Instead = Pictures.Missing(text) });

        // Built-in names and # notations come before the Look data, so an entry there called
        // "lime" is not reached from here.
        Color ColorOf(string text) => text == "clear" ? Color.Clear // also without the file: else all that only takes clicks would be white
            : Color.TryParse(text, out var color) ? color
            : templates.Data<Look>("Look")?.FindColor(text) ?? throw new TemplateException($"there is no colour '{text}'");
    }

    public sealed class NamedColor
    {
        public string name = "", value = "";
    }

    public sealed class NamedStyle
    {
        public string name = "", color = "white";
        public float size = 12, line;
        public bool bold;
    }
}
