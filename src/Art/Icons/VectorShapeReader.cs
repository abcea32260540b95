/*
 * Turns the lines of a text file into shapes by name. A line that starts with "shape " opens a
 * shape, and each further line adds a layer to the shape opened last. Read passes a still empty
 * layer list to ReadHead and fills it afterwards, so a shape sees its layers only if it holds on
 * to that same list. Blank lines and lines starting with # are skipped.
 */
namespace Orvo.Art;

using System.Globalization;

/// <summary>Reads shapes from lines of text; a mistake is reported with its line.</summary>
static class VectorShapeReader
{
    public static Dictionary<string, VectorShape> Read(string file, IReadOnlyList<string> lines)
    {
        var shapes = new Dictionary<string, VectorShape>();
        var layers = new List<VectorLayer>();
        for (int i = 0; i < lines.Count; i++)
        {
            string line = lines[i].Trim();
            if (line.Length == 0 || line[0] == '#')
                continue;
            try
            {
                if (line.StartsWith("shape ", StringComparison.Ordinal))
                {
                    // A new list and not a cleared one, because the shape before was given the old
                    // list.
                    layers = [];
                    var shape = ReadHead(line.Split(' '), layers);
                    // A second shape of the same name makes Add throw an ArgumentException, which
                    // is reported below with its line.
                    shapes.Add(shape.Name, shape);
                }
                else
                    layers.Add(ReadLayer(line, layers.LastOrDefault()?.Path));
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                throw new FormatException($"{file}: \"{line}\": {fault.Message}", fault);
            }
        }
        return shapes;
    }

    /// <summary>
    /// Takes words by place: name, width, height, then optionally a word that is not looked at and
    /// the two numbers of a point. A doubled space would shift the places, as empty words are kept
    /// here.
    /// </summary>
    static VectorShape ReadHead(string[] words, IReadOnlyList<VectorLayer> layers) =>
        new(words[1], new(Number(words[2]), Number(words[3])), words.Length > 4 ? new SKPoint(Number(words[5]), Number(words[6])) : null, layers);

    static VectorLayer ReadLayer(string line, SKPath? before)
    {
        // Without a bar the whole line is words, and the layer reuses the path of the layer above
        // it.
        int bar = line.IndexOf('|');
        var words = new Queue<string>((bar < 0 ? line : line[..bar]).Split(' ', StringSplitOptions.RemoveEmptyEntries));
        var stroke = Enum.Parse<VectorStroke>(words.Dequeue(), ignoreCase: true);
        float width = stroke == VectorStroke.Fill ? 0 : Number(words.Dequeue());
        var colours = new List<SKColor?>();
        // Colours form one unbroken run before the options. The first other word ends it.
        while (words.TryPeek(out string? word) && (word[0] == '#' || word == "tint"))
            colours.Add(ReadColour(words.Dequeue()));
        bool across = false;
        bool add = false;
        float blur = 0f;
        while (words.TryDequeue(out string? word))
        {
            if (word == "across")
                across = true;
            else if (word == "add")
                add = true;
            else if (word == "blur")
                blur = Number(words.Dequeue());
            else
                throw new FormatException($"no option '{word}'");
        }
        // The path is null if its data can't be parsed, or if the first layer of a shape has no
        // bar. Both end in the error below.
        var path = bar < 0 ? before : SKPath.ParseSvgPathData(line[(bar + 1)..].Trim());
        if (path == null || colours.Count == 0)
            throw new FormatException("a layer needs a colour and a path");
        return new(path, stroke, width, colours, across, blur, add);
    }

    /// <summary>Reads a colour, #RRGGBB or #RRGGBBAA.</summary>
    static SKColor? ReadColour(string word)
    {
        if (word == "tint")
            return null;
        uint number = uint.Parse(word.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        // Text has alpha last, SKColor wants it first: #11223380 becomes 0x00112233 | 0x80000000 =
        // 0x80112233. Six digits get full alpha.
        return word.Length > 7 ? new SKColor((number >> 8) | (number << 24)) : new SKColor(number | 0xFF000000);
    }

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
