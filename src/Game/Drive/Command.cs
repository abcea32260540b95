namespace Orvo.Drive;

using System.Globalization;

/// <summary>A command: a word and what follows it. Texts with blanks before a number stand in quotes.</summary>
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

    /// <summary>The text that follows the name, without quotes round it.</summary>
    public string Rest => Words.Count == 1 ? Words[0] : _line;

    /// <summary>Joins the words from one to before another, as a text with blanks.</summary>
    public string Text(int first, int end) => string.Join(' ', Words.Take(end).Skip(first).DefaultIfEmpty(Word(first)));

    public string Word(int index) => index < Words.Count ? Words[index] : throw new FormatException($"{Name} needs more");

    public bool HasNumber(int index) => index < Words.Count && TryRead(Words[index], out _);

    public double Number(int index) => TryRead(Word(index), out double number) ? number : throw new FormatException($"'{Words[index]}' is no number");

    static bool TryRead(string word, out double number) => double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number)
        && double.IsFinite(number);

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
