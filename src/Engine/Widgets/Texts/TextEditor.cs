namespace Orvo.Engine;

using System.Text;

/// <summary>A text that is being edited, with a caret and a selection. It knows nothing of where it is shown.</summary>
public sealed partial class TextEditor
{
    /// <summary>The most seconds between two clicks that select a word.</summary>
    public const float DoubleClick = 0.4f;

    /// <summary>What has been written. Code may put anything here; only the player is held to what the field takes.</summary>
    public string Text
    {
        get;
        set
        {
            field = value;
            Composed = "";
            Caret = Math.Min(Caret, value.Length);
            Anchor = Math.Min(Anchor, value.Length);
        }
    } = "";

    /// <summary>The character before which the caret stands.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection. It is where the caret is when nothing is selected.</summary>
    public int Anchor { get; private set; }

    /// <summary>The most characters; 0 has no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Whether <see cref="MaxLength"/> counts as scripts do, for whom most emoji are two characters, and not as players do.</summary>
    public bool CountsLikeScripts { get; set; }

    public TextFilter Filter { get; set; }

    public bool HasLines { get; set; }

    /// <summary>Whether the player can only read and copy it.</summary>
    public bool IsReadOnly { get; set; }

    public bool HasSelection => Caret != Anchor;

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public string Selected => Text[Start..End];

    /// <summary>Replaces the whole text by as much of another as the field takes, and puts the caret at its end.</summary>
    public void Set(string text)
    {
        Text = "";
        Insert(text);
    }

    /// <summary>Puts a text in place of the selection. Characters that the field doesn't take are left out.</summary>
    public void Insert(string text)
    {
        if (IsReadOnly)
            return;
        int start = Start;
        string rest = Text.Remove(start, End - start);
        var taken = new StringBuilder();
        int room = MaxLength > 0 ? MaxLength - rest.EnumerateRunes().Sum(LengthOf) : int.MaxValue;
        foreach (var rune in text.ReplaceLineEndings(HasLines ? "\n" : " ").EnumerateRunes())
        {
            if (!Takes(rune))
                continue;
            room -= LengthOf(rune);
            if (room < 0)
                break;
            taken.Append(rune);
        }

        Text = rest.Insert(start, taken.ToString());
        Caret = Anchor = start + taken.Length;
    }

    public void MoveTo(int index, bool selects)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (Caret < Text.Length && char.IsLowSurrogate(Text[Caret]))
            Caret--;
        if (!selects)
            Anchor = Caret;
    }

    /// <param name="way">-1 left, 1 right.</param>
    public void Move(int way, bool byWord, bool selects)
    {
        if (HasSelection && !selects && !byWord)
            MoveTo(way < 0 ? Start : End, selects: false);
        else
            MoveTo(Next(way, byWord), selects);
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    public void SelectWord(int index)
    {
        Caret = index;
        Anchor = index;
        int start = index > 0 && IsInWord(index - 1) ? Next(-1, byWord: true) : index;
        int end = index < Text.Length && IsInWord(index) ? Next(1, byWord: true) : index;
        Anchor = start;
        Caret = end;
    }

    /// <summary>Deletes the selection, or else what lies beside the caret.</summary>
    /// <param name="way">-1 left, 1 right.</param>
    public void Delete(int way, bool byWord)
    {
        if (!HasSelection && !IsReadOnly)
            Caret = Next(way, byWord);
        Insert("");
    }

    /// <summary>Finds where the line of the caret begins or ends.</summary>
    public int LineEnd(int way)
    {
        if (way < 0)
            return Caret == 0 ? 0 : Text.LastIndexOf('\n', Caret - 1) + 1;
        int end = Text.IndexOf('\n', Caret);
        return end < 0 ? Text.Length : end;
    }

    int Next(int way, bool byWord)
    {
        int index = Caret;
        if (byWord)
        {
            // Over the blanks first, then over the word.
            while (CanGo(index, way) && !IsInWord(way < 0 ? index - 1 : index))
                index += way;
            while (CanGo(index, way) && IsInWord(way < 0 ? index - 1 : index))
                index += way;
            return index;
        }

        if (!CanGo(index, way))
            return index;
        index += way;
        return index < Text.Length && char.IsLowSurrogate(Text[index]) ? index + way : index;
    }

    bool CanGo(int index, int way) => way < 0 ? index > 0 : index < Text.Length;

    bool IsInWord(int index) => char.IsLetterOrDigit(Text[index]) || char.IsSurrogate(Text[index]) || Text[index] == '_';

    int LengthOf(Rune rune) => CountsLikeScripts ? rune.Utf16SequenceLength : 1;

    bool Takes(Rune rune) => rune.Value == '\n' ? HasLines : !Rune.IsControl(rune) && Filter switch
    {
        TextFilter.digits => rune.Value is >= '0' and <= '9',
        TextFilter.number => rune.Value is >= '0' and <= '9' or '-' or '.' or ',' or 'e',
        TextFilter.ascii => rune.IsAscii && Rune.IsLetterOrDigit(rune),
        TextFilter.password => rune.Value is > ' ' and <= '~' or '≠' || Rune.IsLetterOrDigit(rune),
        _ => true,
    };
}
