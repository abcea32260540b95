/*
 * Taps, types and composes text in form fields, then checks their values, the caret, the clipboard
 * and the drawn pixels. Keys and text go to the focused field, so a test first taps it or lets the
 * page focus it. Steps moves time on, which decides whether two taps make a double click and
 * whether the blinking caret shows. Where a test aims at a letter, it counts from the field's left
 * edge in 20px monospace letters, 12 wide.
 */
namespace Orvo.Pages.Tests;

using AngleSharp.Html.Dom;
using Orvo.Engine;

/// <summary>Writing in the fields of a page.</summary>
public class TypingTests
{
    /// <summary>"|" in the result is the caret.</summary>
    [Theory]
    [InlineData("<input id=it value='Rin Sable'>", "Left Left Delete", "Rin Sab|e")]
    [InlineData("<input id=it value='Rin Sable'>", "ctrl+Backspace", "Rin |")]
    [InlineData("<input id=it value='Rin Sable'>", "ctrl+Left X", "Rin X|Sable")]
    [InlineData("<input id=it value='Rin Sable'>", "Home shift+Right shift+Right X", "X|n Sable")]
    [InlineData("<input id=it value='Rin Sable'>", "shift+Left ctrl+X Home ctrl+V", "e|Rin Sabl")]
    [InlineData("<input id=it value='Rin Sable'>", "ctrl+A X", "X|")]
    [InlineData("<input id=it value=Rin>", "Return X", "RinX|")]
    [InlineData("<input id=it value='Rin Sable'>", "Up X Down Y", "XRin SableY|")]
    [InlineData("<input id=it value='Rin Sable' readonly>", "X Backspace ctrl+X ctrl+Backspace", "Rin Sable|")]
    [InlineData("<input id=it value='Rin' maxlength=0>", "X", "Rin|")]
    [InlineData("<input id=it value='Rin Sable' maxlength=10>", "😀 X Y", "Rin SableX|")] // an emoji counts twice
    [InlineData("<input id=it value='Rin Sable' maxlength=4>", "X Backspace", "Rin Sabl|")]
    [InlineData("<input id=it type=number value=12>", "X -1.5e3", "12-1.5e3|")]
    [InlineData("<textarea id=it maxlength=7>ab\ncd</textarea>", "Return e f", "ab\ncd\ne|")]
    [InlineData("<textarea id=it>ab\ncd</textarea>", "Up X Down Home Y", "abX\nY|cd")]
    [InlineData("<textarea id=it>a\tb</textarea>", "X", "a\tbX|")]
    [InlineData("<input id=it value=a oninput=\"this.value = this.value.replace('x', '--')\">", "x y", "a--y|")]
    [InlineData("<input id=it value=a onkeydown=\"return event.key != 'Backspace' && event.key != 'ArrowLeft'\">", "Backspace Left b", "ab|")]
    public void KeysEditText(string html, string keys, string expected)
    {
        // A row's words are carried out one after another from the end of the text. With "Left
        // Left Delete" the caret goes from 9 to 7 and the "l" after it is removed, leaving "Rin
        // Sab|e". A maxlength stops additions but does not shorten what is there: nine letters
        // under a limit of 4 lose just one to Backspace.
        using var page = TestPage.Show(html);
        page.Tap("#it");
        // The tap leaves the caret wherever it hit, so this brings every row to the same start, in
        // a textarea the end of its last line.
        page.Press(Key.End, KeyModifiers.Command);
        foreach (string word in keys.Split(' '))
        {
            var modifiers = (word.Contains("ctrl+") ? KeyModifiers.Command : 0) | (word.Contains("shift+") ? KeyModifiers.Shift : 0);
            // Without a "+" LastIndexOf gives -1, so the slice starts at 0 and keeps the whole
            // word.
            string name = word[(word.LastIndexOf('+') + 1)..];
            // A single letter without modifiers is typed as text, even if a key has that name;
            // "ctrl+X" presses the key. Longer words that name no key, such as "-1.5e3", are typed
            // too.
            if (modifiers != 0 || name.Length > 1 && Enum.IsDefined(typeof(Key), name))
                page.Press(Enum.Parse<Key>(name), modifiers);
            else
                page.Type(word);
        }

        Assert.Equal(expected.Replace("|", ""), page.Value("#it"));
        page.Steps(1);
        // The number of characters before the bar is the caret's index, 7 for "Rin Sab|e".
        Assert.Equal(expected.IndexOf('|'), page.Browser.Screen.Focus.Text!.Caret);
    }

    [Fact]
    public void TheCaretGoesWhereTheFingerPoints()
    {
        using var page = TestPage.Show("<input id=a value=iiiiiiiiiiWWWW style='font:20px monospace;width:280px'>");
        var area = page.AreaOf("#a");
        page.Tap(area.Left + 4, area.MidY);
        page.Type("X");
        // X now stands first, so three letters further on is the place behind "Xii", where Y goes
        // in.
        page.Tap(area.Left + 4 + 12 * 3, area.MidY);
        page.Type("Y");
        Assert.Equal("XiiYiiiiiiiiWWWW", page.Value("#a"));
    }

    [Theory]
    [InlineData("<input id=it value=abcdefghijklmnopqrstuvwxyz>", "abcdefghijklmnopqrstuvwXxyz")]
    [InlineData("<textarea id=it rows=2>a\nb\nc\nd</textarea>", "a\nb\nc\ndX")]
    public void TheCaretAlsoDoesSoInTextThatHasMoved(string html, string expected)
    {
        // The field shows ten letters of 12, and without border or padding its edges are those of
        // the text.
        using var page = TestPage.Show($"<style>#it {{ font: 20px monospace; width: 120px; border: 0; padding: 0 }}</style>{html}");
        page.Tap("#it");
        // Moving to the end scrolls the text, so that what the tap hits differs from what stood
        // there at first.
        page.Press(Key.End, KeyModifiers.Command);
        page.Steps(60); // else it is a double click
        var area = page.AreaOf("#it");
        // In the input, 36 from the right is three letters before the end, between "w" and "x". In
        // the textarea it is to the right of the short last line, so the caret goes behind "d".
        page.Tap(area.Right - 36, area.Bottom - 10);
        page.Type("X");
        Assert.Equal(expected, page.Value("#it"));
    }

    /// <summary>In the server's pages all other texts balance their lines, and so change them with every word.</summary>
    [Theory]
    [InlineData("en", "My cards won the battle at the mines but never came back. I have waited for 20 minutes and nothing else has happened.")]
    [InlineData("ja", "バトルに勝ちましたが、カードが戻ってきません。20分ほど待ちました。それからは何も起こりません。もう一度調べてください。")]
    public void WrittenLinesStayWhileOneWritesOn(string language, string text)
    {
        using var page = TestPage.Show($"<!DOCTYPE html><html lang={language}><style>{ServerStyleTests.Sheet}</style><textarea id=it rows=5></textarea>");
        page.Tap("#it");
        int[] lines = [];
        foreach (char letter in text)
        {
            page.Type($"{letter}");
            page.Steps(1);
            var field = (FieldBox)PageElements.BoxOf(page.Browser.Screen.Root, page.Document.QuerySelector("#it"))!;
            int[] now = [.. field.Text!.Lines.Select(line => line.Start)];
            // Line starts found before must return unchanged at the front of the new list; only
            // further ones may follow. So [0, 30] may become [0, 30, 61] but not [0, 28, 61].
            Assert.Equal(lines, now.Take(lines.Length));
            lines = now;
        }

        // With a single line the comparison above could hardly fail, so the text has to wrap at
        // least twice.
        Assert.True(lines.Length > 2, "The text is too short");
    }

    /// <summary>The second click of two may be too late for it.</summary>
    [Theory]
    [InlineData(5, "Rin X Vo")]
    [InlineData(60, "Rin SaXble Vo")]
    public void ADoubleClickSelectsAWord(int stepsBetween, string expected)
    {
        using var page = TestPage.Show("<input id=it value='Rin Sable Vo' style='font:20px monospace'>");
        var area = page.AreaOf("#it");
        // Six letters in is between "Sa" and "ble". A quick second tap selects "Sable" and X
        // replaces it; a late one only places the caret, and X goes in there.
        page.Tap(area.Left + 4 + 12 * 6, area.MidY);
        page.Steps(stepsBetween);
        page.Tap(area.Left + 4 + 12 * 6, area.MidY);
        page.Type("X");
        Assert.Equal(expected, page.Value("#it"));
    }

    [Fact]
    public void TheCaretIsSeenAtOnceThenBlinksAndStaysWhileTheTextChanges()
    {
        using var page = TestPage.Show("<input id=it style='color: red'>");
        // Time passes before the tap, so that a blink running since the page was opened could show
        // up as a missing caret in the first check.
        page.Steps(30);
        page.Tap("#it");
        Assert.True(IsSeen());
        page.Type("i");
        // The looks come 25, 50 and 75 steps after the typing. If on and off last equally long
        // from then on, seeing on, off, on means a phase of 26 to 37 steps.
        Assert.Equal([true, false, true], Looks(() => { }));
        Assert.Equal([true, true, true], Looks(() => page.Type("i")));

        // The change comes before the wait, so when it types, the caret is looked at only 25 steps
        // after the latest letter and has to be on each time.
        bool[] Looks(Action change) => [.. Enumerable.Range(0, 3).Select(_ =>
        {
            change();
            page.Steps(25);
            return IsSeen();
        })];

        bool IsSeen()
        {
            // The area is read anew for each look because typing moves the caret. It must not be
            // null, so a field needs to have the focus.
            var caret = page.Browser.Input.CaretArea!.Value;
            return page.Browser.Picture!.GetPixel((int)caret.MidX, (int)caret.Top + 1) == SKColors.Red;
        }
    }

    /// <summary>Each letter is 12 wide.</summary>
    [Theory]
    [InlineData(Key.Home, Key.Right, 1)]
    [InlineData(Key.End, Key.Left, 25)]
    public void SelectedLettersAreMarked(Key start, Key way, float marked)
    {
        using var page = TestPage.Show("<!DOCTYPE html><style>#it { border: 0; padding: 0; font: 20px monospace }</style><input id=it value=iii>");
        page.Tap("#it");
        page.Press(start);
        page.Press(way, KeyModifiers.Shift);
        page.Steps(1);
        var area = page.AreaOf("#it");
        // The samples lie one pixel inside the first, second and third letter. Any colour but
        // white counts as marked, so the row near the top has to miss the strokes of the letters.
        float[] found = [.. ((float[])[1, 13, 25]).Where(x => page.Browser.Picture!.GetPixel((int)(area.Left + x), (int)area.Top + 3) != SKColors.White)];
        Assert.Equal([marked], found);
    }

    [Theory]
    [InlineData("<input id=it value=夜戦>", "夜戦", "")]
    [InlineData("<input id=it type=search value=夜戦>", "夜戦", "")]
    [InlineData("<input id=it type=email value=a@b.c>", "a@b.c", "")]
    [InlineData("<input id=it type=tel value=123>", "123", "")]
    [InlineData("<input id=it type=url value=http://a>", "http://a", "")]
    [InlineData("<input id=it type=number value=123>", "123", "")]
    [InlineData("<input id=it type=date value=2031-05-07>", "2031-05-07", "")]
    [InlineData("<input id=it type=password value=secret>", "", "secret")]
    [InlineData("<input id=it value=fixed readonly>", "fixed", "fixed")]
    [InlineData("<textarea id=it>a\nb</textarea>", "a\nb", "")]
    [InlineData("<input id=it type=checkbox value=secret>", "", "secret")]
    [InlineData("<select id=it><option>a</select>", "", "a")]
    public void WhatIsReadableCanBeCopiedAndWhatIsWritableCut(string html, string copied, string left)
    {
        using var page = TestPage.Show(html);
        page.Tap("#it");
        page.Press(Key.A, KeyModifiers.Command);
        page.Press(Key.C, KeyModifiers.Command);
        Assert.Equal(copied, page.Browser.Input.Desktop.Clipboard);
        // Emptied so that the text copied before cannot pass for the result of the cut.
        page.Browser.Input.Desktop.Clipboard = "";
        page.Press(Key.X, KeyModifiers.Command);
        // Cutting from a readonly field still copies but leaves the value, while a password
        // neither reaches the clipboard nor goes away.
        Assert.Equal((copied, left), (page.Browser.Input.Desktop.Clipboard, page.Value("#it")));
    }

    /// <summary>
    /// The limit of 4 has just enough room for 夜, the composed せん and the の typed after it.
    /// </summary>
    const string TwoFields = """
        <input id=it value=夜 maxlength=4 onchange="document.title = value"> <input id=other value=昼>
        """;

    /// <summary>What was seen when the player went elsewhere stays, and is no part of what he types there.</summary>
    [Theory]
    [InlineData("tap #other", "夜せん", "昼の")]
    [InlineData("tap #it", "夜せんの", "昼")]
    [InlineData("script other.focus()", "夜せん", "昼の")]
    [InlineData("script it.value = 'new'", "newの", "昼")]
    [InlineData("leave", "夜せんの", "昼")]
    public void WhatIsComposedStaysWhereItWasBegun(string way, string text, string other)
    {
        using var page = TestPage.Show(TwoFields);
        page.Tap("#it");
        // A rectangle that is not empty, so that the last check can tell that it was cleared.
        page.Browser.Input.Desktop.TextArea = new SKRectI(1, 1, 2, 2);
        page.Compose("せん");
        Assert.Equal("夜せん", page.Value("#it"));
        page.Steps(60); // or else another tap would be a double click
        // Splitting into two parts at most keeps the spaces inside a script.
        switch (way.Split(' ', 2))
        {
            case ["tap", var field]: page.Tap(field); break;
            case ["script", var script]: page.Browser.Execute(script); page.Steps(1); break;
            default: page.Browser.Input.FinishComposing(); break;
        }

        page.Compose(""); // as the system tells when the input method gives up
        page.Type("の");
        // A value set by script replaces the composed text along with the rest, and の then follows
        // "new".
        Assert.Equal((text, other), (page.Value("#it"), page.Value("#other")));
        Assert.True(page.Browser.Input.Desktop.TextArea.IsEmpty);
    }

    [Fact]
    public void ANewPageBeginsWithoutWhatWasComposed()
    {
        using var page = new TestPage(new TestSite().Page("/", TwoFields).Page("/next", "<input id=it autofocus>"));
        page.Open("/");
        page.Tap("#it");
        page.Browser.Input.Desktop.TextArea = new SKRectI(1, 1, 2, 2);
        // These 21 characters exceed the field's limit of 4, and the page is left while they are
        // still being composed.
        page.Compose("longer than it may be");
        page.Open("/next");
        Assert.True(page.Browser.Input.Desktop.TextArea.IsEmpty);
        // No tap is needed, since autofocus has put the caret into the new page's field.
        page.Type("の");
        Assert.Equal("の", page.Value("#it"));
        Assert.Empty(page.Reports);
    }

    /// <summary>The input method's window opens at the caret, so that is in the field and drawn there wherever text and page are scrolled to.</summary>
    [Theory]
    [InlineData("<input id=it style='width:80px' value='A text that is much too long for it'>")]
    [InlineData("<textarea id=it rows=2 style='width:80px'>1\n2\n3\n4</textarea>")]
    [InlineData("<input id=it style='width:80px' type=password value='a long secret'>")]
    public void TheCaretIsInTheFieldWhileTextIsComposed(string html)
    {
        // The tall blocks above and below leave room to scroll, so page and picture positions
        // differ.
        using var page = TestPage.Show($"<style>#it {{ color: red }}</style><body><div style='height:600px'></div>{html}<div style='height:600px'>");
        page.Browser.Screen.Scroll.JumpTo(400);
        page.Tap("#it");
        // Goes from one letter to more than 80px can show, then to none, as when composing is
        // given up.
        foreach (string text in (string[])["せ", "せんとうかいし", ""])
        {
            page.Compose(text);
            page.Steps(1);
            var area = page.AreaOf("#it");
            var caret = page.Browser.Input.CaretArea!.Value;
            // The field's area is in page units and the caret's in pixels, so the area is
            // converted before the two are compared.
            Assert.True(page.Browser.Screen.View.ToPixels(area).Contains(caret), $"{caret} is not in {area} after \"{text}\"");
            Assert.Equal(SKColors.Red, page.Browser.Picture!.GetPixel((int)caret.MidX, (int)caret.Top + 1));
        }
    }
}
