namespace Orvo.Pages;

using AngleSharp;
using AngleSharp.Css.Dom;
using AngleSharp.Text;

/// <summary>The text of a style sheet in a page. It is read when the page is laid out.</summary>
sealed class PageSheet(IBrowsingContext context, string text, string? address, IElement? owner) : IStyleSheet
{
    readonly SheetMedia _media = new(owner?.GetAttribute("media") ?? "");

    public string Text => text;

    /// <summary>The address of the sheet, which relative addresses in it start from.</summary>
    public string Href => address!;

    public string Type => "text/css";

    public IElement OwnerNode { get; private set; } = owner!;

    public string Title => OwnerNode.GetAttribute("title")!;

    public IMediaList Media => _media;

    public bool IsDisabled { get; set; }

    public IBrowsingContext Context => context;

    public TextSource Source { get; } = new(text);

    public void SetOwner(IElement element) => OwnerNode = element;

    public string LocateNamespace(string prefix) => null!;

    public void ToCss(TextWriter writer, IStyleFormatter formatter) => writer.Write(text);
}
