/*
 * Turns tagged text into a flat list of characters, each carrying its own look and width. Read
 * walks the UTF-16 text once; at a '<' it lets TryTag change the stack of open looks, and whatever
 * TryTag refuses goes on as ordinary characters. The top of that stack is the look in force, and
 * Read resets it at its start.
 */
namespace Orvo.Engine;

using System.Globalization;
using System.Text;

/// <summary>Reads texts with tags: <c>&lt;color=lime&gt; &lt;size=5&gt; &lt;b&gt;</c> and their ends, also one in another. What is no tag is text.</summary>
sealed class TextTags(Fonts fonts)
{
    readonly Stack<Tag> _open = [];

    /// <param name="size">The text's own size, to which sizes in tags refer.</param>
    /// <param name="isPlain">Whether tags are text like all else, so that players can't colour what they write.</param>
    public void Read(ReadOnlySpan<char> text, float size, bool isBold, bool isPlain, List<TextCharacter> into)
    {
        into.Clear();
        _open.Clear();
        // The base look: size 1 means the text's own size, and no colour leaves the choice to
        // whoever paints.
        _open.Push(new Tag("", 1, isBold, null));
        for (int i = 0; i < text.Length;)
        {
            if (text[i] == '<' && !isPlain && TryTag(text[i..], size, out int length))
            {
                i += length;
                continue;
            }

            Rune.DecodeFromUtf16(text[i..], out var rune, out int used);
            var look = _open.Peek();
            if (rune.Value != '\r')
            {
                // Index counts UTF-16 units of the tagged text, tags included: in "<b>a" the "a"
                // has index 3.
                into.Add(new TextCharacter
                {
                    Character = rune.Value,
                    Index = i,
                    Size = look.Size,
                    IsBold = look.IsBold,
                    Color = look.Color,
                    Advance = fonts.Advance(rune.Value, look.IsBold) * look.Size,
                });
            }

            i += used;
        }
    }

    /// <summary>
    /// Only the characters are used here, so size 1 has no effect on the result. Carriage returns
    /// go along with the tags.
    /// </summary>
    public static string Strip(string text, Fonts fonts)
    {
        var characters = new List<TextCharacter>();
        new TextTags(fonts).Read(text, size: 1, isBold: false, isPlain: false, characters);
        return string.Concat(characters.Select(static letter => char.ConvertFromUtf32(letter.Character)));
    }

    bool TryTag(ReadOnlySpan<char> text, float size, out int length)
    {
        length = text.IndexOf('>') + 1;
        // Without a '>' the length is 0, and "<>" gives 2; both stay text.
        if (length < 3)
            return false;

        var tag = text[1..(length - 1)];
        var look = _open.Peek();
        if (tag[0] == '/')
            return TryClose(tag[1..]);

        int equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim("\"' ");
        switch (name)
        {
            case "b" when equals < 0:
                // Each tag copies the look around it and changes one part, so popping it brings
                // the former look back.
                _open.Push(look with { Name = "b", IsBold = true });
                return true;
            case "color" when Color.TryParse(value, out var color):
                _open.Push(look with { Name = "color", Color = color });
                return true;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float units) && units is > 0 and < 1000:
                // Sizes are shares of the text's own size and don't multiply when nested: in a
                // text of size 20, 5 gives 0.25 inside any other size.
                _open.Push(look with { Name = "size", Size = units / size });
                return true;
            default:
                return false;
        }
    }

    bool TryClose(ReadOnlySpan<char> name)
    {
        // Only the innermost tag can be closed. Another known end is swallowed and changes
        // nothing, while an unknown one stays text.
        if (!name.SequenceEqual(_open.Peek().Name))
            return name is "b" or "color" or "size"; // one end too many says nothing
        _open.Pop();
        return true;
    }

    readonly record struct Tag(string Name, float Size, bool IsBold, Color? Color);
}
