namespace Orvo.Pages;

using System.Collections;
using AngleSharp;
using AngleSharp.Css.Dom;

/// <summary>The media that a style sheet is for, as scripts see it. What it means is up to <see cref="MediaQuery"/>.</summary>
sealed class SheetMedia(string text) : IMediaList
{
    List<string> _queries = CssText.Split(text, ',');

    public string MediaText
    {
        get => string.Join(", ", _queries);
        set => _queries = CssText.Split(value, ',');
    }

    public int Length => _queries.Count;

    public string this[int index] => _queries[index];

    public void Add(string medium) => _queries.Add(medium);

    public void Remove(string medium) => _queries.Remove(medium);

    public IEnumerator<ICssMedium> GetEnumerator() => Enumerable.Empty<ICssMedium>().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void ToCss(TextWriter writer, IStyleFormatter formatter) => writer.Write(MediaText);
}
