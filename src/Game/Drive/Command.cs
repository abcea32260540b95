namespace Orvo.Drive;

using System.Globalization;

/// <summary>A word and what follows it. Texts with blanks before a number stand in quotes.</summary>
sealed class Command
{
    readonly string _line;

    public Command(string line)
    {
        line = line.Trim();
        int end = line.IndexOf(' ');
        Name = end < 0 ? line : line[..end];
        _line = end < 0 ? "" : line[(end + 1)..].Trim();
        Words = Split(_line);
    }

    public string Name { get; }

    public IReadOnlyList<string> Words { get; }

    /// <summary>All that follows the name, without quotes round it.</summary>
    public string Rest => Words.Count == 1 ? Words[0] : _line;

    public string Word(int index) => index < Words.Count ? Words[index] : throw new FormatException($"{Name} needs more");

    public double Number(int index) => double.TryParse(Word(index), NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
        ? number
        : throw new FormatException($"'{Words[index]}' is no number");

    static List<string> Split(string text)
    {
        var words = new List<string>();
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == ' ')
                continue;
            bool isQuoted = text[i] == '"';
            int start = isQuoted ? i + 1 : i;
            int end = text.IndexOf(isQuoted ? '"' : ' ', start);
            if (end < 0)
                end = text.Length;
            words.Add(text[start..end]);
            i = end;
        }

        return words;
    }
}
