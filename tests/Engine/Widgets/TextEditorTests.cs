/*
 * Tests the text editor without a screen. EditsAndMoves reads text, caret and selection from one
 * marked string, carries out one action, and writes the result back in the same notation to
 * compare it. The other test inserts text through a filter and compares what is left.
 */
namespace Orvo.Engine.Tests;

public class TextEditorTests
{
    /// <summary>"|" is the caret, "[" the other end of a selection.</summary>
    [Theory]
    [InlineData("Sable| Vantor", "type !", "Sable!| Vantor")]
    [InlineData("[Sable| Vantor", "type Rin", "Rin| Vantor")]
    [InlineData("|Sable[ Vantor", "type Rin", "Rin| Vantor")]
    [InlineData("Sable|", "back", "Sabl|")]
    [InlineData("|Sable", "back", "|Sable")]
    [InlineData("S[ab|le", "back", "S|le")]
    [InlineData("Sable|😀", "delete", "Sable|")]
    [InlineData("a😀|", "left", "a|😀")]
    [InlineData("a|😀", "right", "a😀|")]
    [InlineData("S[abl|e", "left", "S|able")]
    [InlineData("S[abl|e", "right", "Sabl|e")]
    [InlineData("S|able", "select-right", "S[a|ble")]
    [InlineData("Rin and Sable|", "word-left", "Rin and |Sable")]
    [InlineData("Rin| and Sable", "word-right", "Rin and| Sable")]
    [InlineData("Rin and| Sable", "word-back", "Rin | Sable")]
    [InlineData("Rin a|nd Sable", "word", "Rin [and| Sable")]
    [InlineData("12345678|", "type 9012", "1234567890|")]
    public void EditsAndMoves(string before, string action, string after)
    {
        // Only the case that starts with "1" has a limit; 0 means none.
        var editor = new TextEditor { MaxLength = before.StartsWith('1') ? 10 : 0 };
        editor.Set(before.Replace("|", "").Replace("[", ""));
        int caret = before.IndexOf('|'), anchor = before.IndexOf('[');
        if (anchor >= 0)
        {
            // A marker that stands before the other shifts it by one, which is taken off again: in
            // "S[ab|le" the caret is found at 4 but belongs at 3. The anchor is set first, without
            // selecting, so that the second move stretches the selection from there to the caret.
            editor.MoveTo(anchor - (anchor > caret ? 1 : 0), selects: false);
            editor.MoveTo(caret - (caret > anchor ? 1 : 0), selects: true);
        }
        else
        {
            editor.MoveTo(caret, selects: false);
        }

        switch (action)
        {
            // The emoji in the cases is two chars long, and deleting or moving must take both at
            // once.
            case "back": editor.Delete(-1, byWord: false); break;
            case "delete": editor.Delete(1, byWord: false); break;
            case "left": editor.Move(-1, byWord: false, selects: false); break;
            case "right": editor.Move(1, byWord: false, selects: false); break;
            case "select-right": editor.Move(1, byWord: false, selects: true); break;
            case "word-left": editor.Move(-1, byWord: true, selects: false); break;
            case "word-right": editor.Move(1, byWord: true, selects: false); break;
            case "word-back": editor.Delete(-1, byWord: true); break;
            case "word": editor.SelectWord(editor.Caret); break;
            // Cuts off the five characters of "type " and inserts the rest.
            default: editor.Insert(action[5..]); break;
        }

        string shown = editor.Text.Insert(editor.Caret, "|");
        // The caret's marker is already in the text, so an anchor behind it moves on by one.
        if (editor.HasSelection)
            shown = shown.Insert(editor.Anchor + (editor.Anchor > editor.Caret ? 1 : 0), "[");
        Assert.Equal(after, shown);
    }

    [Theory]
    [InlineData(TextFilter.any, false, "a b\nc\t1é", "a b c1é")]
    [InlineData(TextFilter.any, true, "a\r\nb", "a\nb")]
    [InlineData(TextFilter.digits, false, "1-2 b3", "123")]
    [InlineData(TextFilter.ascii, false, "pä55-w", "p55w")]
    public void TakesOnlyWhatTheFieldIsFor(TextFilter filter, bool hasLines, string typed, string taken)
    {
        // Without lines, a line break or tab becomes a space; with them, "\r\n" becomes "\n". The
        // ascii case loses the hyphen as well as the "ä".
        var editor = new TextEditor { Filter = filter, HasLines = hasLines };
        editor.Insert(typed);
        Assert.Equal(taken, editor.Text);
    }
}
