namespace Orvo.Pages;

using System.Globalization;
using AngleSharp.Dom;
using AngleSharp.Html.Dom;

/// <summary>Turns a document into boxes and paragraphs. It is quick enough to start afresh after every change.</summary>
sealed partial class BoxBuilder(StyleResolver styles, PageFonts fonts, IPagePictures pictures)
{
    readonly Counters _counters = new();
    readonly Stack<int> _lists = new();

    public Box Build(IDocument document)
    {
        styles.Restart();
        var style = styles.Resolve(document.DocumentElement, null);
        return Build(document.DocumentElement, Blockify(style));
    }

    Box Build(IElement element, ComputedStyle style)
    {
        if (element is IHtmlBodyElement && style.Scrolls)
            style = style.WithoutScrolling(); // that is the window's business
        _counters.Change(style.CounterReset, isReset: true);
        _counters.Change(style.CounterIncrement, isReset: false);
        if (BuildReplaced(element, style) is { } replaced)
            return replaced;

        var box = style.Display is Display.Table or Display.InlineTable ? new TableBox(element, style) : new Box(element, style);
        bool isList = element is IHtmlOrderedListElement or IHtmlUnorderedListElement or IHtmlMenuElement;
        if (isList)
            _lists.Push(FirstNumber(element));
        if (element is IHtmlSelectElement list)
            box.Rows = list.Size > 1 ? list.Size : 4;
        var content = new BoxContent(box);
        if (style.Display == Display.ListItem && MarkerOf(element, style) is { } marker)
            AddMarker(marker, box, content);
        AddInside(element, style, content, content.Root);
        content.EndParagraph();
        if (isList)
            _lists.Pop();
        if (element is IHtmlFieldSetElement)
            box.Legend = box.Children.Find(child => child.Element?.LocalName == "legend" && !child.Style.IsOutOfFlow && child.Style.Float == FloatSide.None);
        foreach (var table in box.Children.Prepend(box).OfType<TableBox>().Where(table => table.SharesBorders && (table == box || table.Element == null)))
            SharedBorders.Settle(table);
        return box;
    }

    void AddInside(IElement element, ComputedStyle style, BoxContent content, Inline inline)
    {
        AddGenerated(element, style, "before", content, inline);
        if (TextInstead(element) is { } text)
            content.Add(new TextItem(inline, text));
        else
            AddNodes(element, style, content, inline);
        AddGenerated(element, style, "after", content, inline);
    }

    void AddNodes(INode parent, ComputedStyle style, BoxContent content, Inline inline)
    {
        bool isClosed = parent is IHtmlDetailsElement { IsOpen: false };
        var shadow = (parent as IElement)?.ShadowRoot;
        var nodes = parent is IHtmlSlotElement slot && slot.GetDistributedNodes().Any() ? slot.GetDistributedNodes() : shadow?.ChildNodes ?? parent.ChildNodes;
        foreach (var node in nodes)
        {
            if (isClosed && node is not IElement { LocalName: "summary" })
                continue;
            if (node is IText { Data: var data })
                content.Add(new TextItem(inline, data));
            else if (node is IElement child)
                AddElement(child, style, content, inline);
        }
    }

    void AddElement(IElement element, ComputedStyle parent, BoxContent content, Inline inline)
    {
        var style = styles.Resolve(element, parent);
        switch (style.Display)
        {
            case Display.None:
                return;
            case Display.Contents:
                AddNodes(element, style, content, inline);
                return;
        }

        if (element is IHtmlBreakRowElement)
            content.Add(new BreakItem(new Inline(element, style, inline)));
        else if (element.LocalName == "wbr")
            content.Add(new TextItem(inline, "\u200b"));
        else if (content.Box.IsFlexOrGrid && inline == content.Root)
            content.AddBlock(Build(element, Blockify(style)), inline);
        else if (style.Float != FloatSide.None || style.IsOutOfFlow)
            content.AddAside(Build(element, style), inline);
        else if (!style.IsInlineLevel)
            content.AddBlock(Build(element, style), inline);
        else if (style.Display != Display.Inline || IsReplaced(element))
            content.Add(new BoxItem(inline, Build(element, style)));
        else
            AddInline(element, style, content, inline);
    }

    void AddInline(IElement element, ComputedStyle style, BoxContent content, Inline inline)
    {
        _counters.Change(style.CounterReset, isReset: true);
        _counters.Change(style.CounterIncrement, isReset: false);
        var own = new Inline(element, style, inline);
        content.Add(new EdgeItem(own, IsStart: true));
        AddInside(element, style, content, own);
        content.Add(new EdgeItem(own, IsStart: false));
    }

    /// <summary>Children of flex boxes are blocks, whatever they say. Styles are shared, so the change needs a copy.</summary>
    static ComputedStyle Blockify(ComputedStyle style)
    {
        var display = StyleResolver.Blockify(style.Display);
        return display == style.Display && style.Float == FloatSide.None ? style : style.With(display);
    }

    void AddGenerated(IElement element, ComputedStyle parent, string name, BoxContent content, Inline inline)
    {
        if (styles.ResolvePseudo(element, parent, name) is not { Content: not (null or "none" or "normal") } style || style.Display == Display.None)
            return;
        _counters.Change(style.CounterReset, isReset: true);
        _counters.Change(style.CounterIncrement, isReset: false);
        if (content.Box.IsFlexOrGrid && inline == content.Root)
            style = Blockify(style);
        var (text, picture) = ReadContent(element, style.Content!);
        if (style.Display == Display.Inline)
        {
            var own = new Inline(null, style, inline);
            content.Add(new EdgeItem(own, IsStart: true));
            AddGenerated(text, picture, content, own);
            content.Add(new EdgeItem(own, IsStart: false));
            return;
        }

        var box = new Box(null, style);
        var inside = new BoxContent(box);
        AddGenerated(text, picture, inside, inside.Root);
        inside.EndParagraph();
        if (style.Float != FloatSide.None || style.IsOutOfFlow)
            content.AddAside(box, inline);
        else if (style.IsInlineLevel)
            content.Add(new BoxItem(inline, box));
        else
            content.AddBlock(box, inline);
    }

    void AddGenerated(string text, string? picture, BoxContent content, Inline inline)
    {
        if (picture != null)
        {
            var found = pictures.Find(picture);
            content.Add(new BoxItem(inline, new PictureBox(null, new ComputedStyle { Text = inline.Style.Text }, found.Image, found.Size ?? default(SkiaSharp.SKSize))));
        }

        content.Add(new TextItem(inline, text));
    }

    (string Text, string? Picture) ReadContent(IElement element, string content)
    {
        string text = "";
        string? picture = null;
        foreach (string word in CssText.Words(content))
        {
            if (word[0] is '"' or '\'')
                text += CssText.Unquote(word);
            else if (word is "open-quote" or "close-quote")
                text += word == "open-quote" ? "“" : "”";
            else if (CssText.IsFunction(word, out string name, out string inside))
            {
                var parts = CssText.Split(inside, ',');
                if (name == "attr")
                    text += element.GetAttribute(parts[0]);
                else if (name is "counter" or "counters")
                    text += Counters.Write(_counters[parts[0]], name == "counter" && parts.Count > 1 ? parts[1] : "decimal");
                else if (name == "url")
                    picture = CssText.Unquote(inside);
            }
        }

        return (text, picture);
    }

    string? MarkerOf(IElement element, ComputedStyle style)
    {
        string type = style.Text.ListType;
        int number = 1;
        if (_lists.TryPop(out int last))
        {
            number = int.TryParse(element.GetAttribute("value"), NumberStyles.Integer, CultureInfo.InvariantCulture, out int given) ? given : last + 1;
            _lists.Push(number);
        }

        if (type == "none")
            return null;
        return type[0] is '"' or '\'' ? CssText.Unquote(type) : Counters.Write(number, type) is { Length: > 0 } text ? text + ". " : type;
    }

    /// <summary>Beside the text, or as its first word.</summary>
    void AddMarker(string marker, Box box, BoxContent content)
    {
        ref readonly var text = ref box.Style.Text;
        if (text.ListPosition == ListPosition.Outside)
        {
            box.Marker = marker;
            return;
        }

        bool isArrow = marker.StartsWith("disclosure", StringComparison.Ordinal);
        if (!isArrow && marker is not ("disc" or "circle" or "square"))
        {
            content.Add(new TextItem(content.Root, marker));
            return;
        }

        var style = new ComputedStyle { Text = text, Display = Display.InlineBlock, Width = new Length(isArrow ? text.Size * 0.86f : text.Size + fonts.MarkerSize(fonts.For(text)).Size), Height = new Length(fonts.For(text).Ascent) };
        content.Add(new BoxItem(content.Root, new Box(null, style) { Marker = marker }));
    }

    static int FirstNumber(IElement list) =>
        int.TryParse(list.GetAttribute("start"), NumberStyles.Integer, CultureInfo.InvariantCulture, out int start) ? start - 1 : 0;
}
