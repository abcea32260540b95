/*
 * Walks the document in its own order and turns each element into a box, an inline element or
 * nothing, according to its resolved style. Build makes the box of one element and has AddInside
 * fill it through a BoxContent, which collects words, inline boxes, floats and blocks; AddElement
 * calls Build again for boxes further in. The counters, the stack of lists and the depth are
 * shared by the whole walk, so their changes must come in document order and each push needs its
 * pop. Build for a document comes first, as it starts the style resolver that BuildAgain only lets
 * go on.
 */
namespace Orvo.Pages;

using AngleSharp.Html.Dom;

/// <summary>Turns a document into boxes and paragraphs. It is quick enough to start afresh after every change.</summary>
sealed partial class BoxBuilder(StyleResolver styles, PageFonts fonts, IPagePictures pictures, Viewport view)
{
    /// <summary>What lies within more elements than this is not shown.</summary>
    const int Deepest = 200;

    /// <summary>
    /// Checked once for each parent whose nodes are added, which covers the whole walk.
    /// </summary>
    readonly TimeLimit _timeLimit = new();
    readonly Counters _counters = new();
    /// <summary>
    /// One entry for each list that is open now, the innermost on top: the number given last and
    /// the step to the next.
    /// </summary>
    readonly Stack<(int Last, int Step)> _lists = new();
    /// <summary>
    /// The number of AddNodes calls that are open now, compared with Deepest.
    /// </summary>
    int _depth;

    /// <summary>Whether the page hides what sticks out at its sides, and so can't be scrolled there.</summary>
    public bool HidesSides { get; private set; }

    /// <summary>Elements with an animation that would come to an end.</summary>
    public List<(IElement Element, string Animation)> Animated { get; } = [];

    /// <summary>
    /// The resolver must be restarted before the first style is asked for. The root has no parent
    /// style and is always made a block.
    /// </summary>
    public Box Build(IDocument document, Touch touch)
    {
        styles.Restart(view, touch, fonts);
        var style = styles.Resolve(document.DocumentElement, null);
        return Build(document.DocumentElement, Blockify(style));
    }

    /// <summary>Builds a box of a finished page again, as a touch has changed how it looks.</summary>
    /// <returns>Null if it can't be built without the boxes round it.</returns>
    public Box? BuildAgain(Box box, Touch touch)
    {
        // Boxes without an element only hold things together, so the search goes up to the nearest
        // one that has an element.
        var outer = box.Parent;
        while (outer is { Element: null })
            outer = outer.Parent;
        // The style must be inherited from the element's parent, so that parent needs a box. A
        // heading in a link fails here: the nearest box is that of the div round the link, while
        // the parent element is the link. The root fails as well, having no outer box.
        if (outer == null || box.Element == null || outer.Element != box.Element.ParentElement)
            return null;
        styles.GoOn(touch);
        var style = styles.Resolve(box.Element, outer.Style);
        // Repeats what AddElement does for children of flex boxes and grids; otherwise the new box
        // would have another display than the old one. It has no parent yet, since only Add sets
        // one.
        return Build(box.Element, outer.IsFlexOrGrid ? Blockify(style) : style);
    }

    Box Build(IElement element, ComputedStyle style)
    {
        if (element is IHtmlBodyElement or IHtmlHtmlElement && style.Clips)
        {
            // Has to be read before the next step drops the overflow from the style. Once html or
            // body hides its sides, the answer stays true.
            HidesSides |= style.OverflowX is Overflow.Hidden or Overflow.Clip;
            style = style.WithoutScrolling(); // that is the window's business
        }

        // Reset comes before increment, so an element with both starts at the reset value and then
        // counts. Both come before the content, whose markers and generated text show the new
        // numbers, and before the replaced boxes, so that pictures can count, too.
        _counters.Change(style.CounterReset, isReset: true);
        _counters.Change(style.CounterIncrement, isReset: false);
        if (BuildReplaced(element, style) is { } replaced)
            return replaced;

        if (element is IHtmlInputElement && NativeLook.IsButton(style))
            style = style.WithFontsLineHeight();
        var box = style.Display is Display.Table or Display.InlineTable ? new TableBox(element, style) : new Box(element, style);
        bool isList = element is IHtmlOrderedListElement or IHtmlUnorderedListElement or IHtmlMenuElement;
        // Pushed before the content and popped after it, so an inner list has its own numbers and
        // the outer one then goes on where it was.
        if (isList)
            _lists.Push(Numbering(element));
        // Plain drop-down lists have been dealt with by BuildReplaced. What arrives here is
        // multiple or has a size above 1; a multiple one without such a size shows 4 rows.
        if (element is IHtmlSelectElement list)
            box.Rows = list.Size > 1 ? list.Size : 4;
        var content = new BoxContent(box);
        // The marker goes in before all other content, because one that stands inside must precede
        // the first word.
        if (style.Display == Display.ListItem && MarkerOf(element, style) is { } marker)
        {
            box.MarkerStyle = styles.Resolve(element, style, "marker");
            AddMarker(marker, box, content);
        }

        AddInside(element, style, content, content.Root);
        // Closes the text that is still open after the last node.
        content.EndParagraph();
        if (isList)
            _lists.Pop();
        // Can only be found once the children exist. The first legend among the direct children
        // counts, unless it floats or is positioned absolutely.
        if (element is IHtmlFieldSetElement)
            box.Legend = box.Children.Find(child => child.Element?.LocalName == "legend"
                && !child.Style.IsAbsolutelyPositioned && child.Style.Float == FloatSide.None);
        SettleBorders(box);
        // Tables with an element were settled in their own Build. Those without one never went
        // through it, so the box round them has to do it.
        foreach (var child in box.Children)
        {
            if (child.Element == null)
                SettleBorders(child); // a table that the page has left out
        }

        return box;
    }

    /// <summary>
    /// Needs the finished table. Other boxes, and tables whose borders stay separate, pass through
    /// unchanged.
    /// </summary>
    static void SettleBorders(Box box)
    {
        if (box is TableBox { SharesBorders: true } table)
            CollapsedBorders.Settle(table);
    }

    /// <summary>
    /// Fills both boxes, where inline is the root of their content, and inline elements, where it
    /// is their own. The calls follow the order on the page: "before", then the button of a file
    /// input, the words or nodes, and "after" at the end.
    /// </summary>
    void AddInside(IElement element, ComputedStyle style, BoxContent content, Inline inline)
    {
        AddGenerated(element, style, "before", content, inline);
        if (element is IHtmlInputElement { Type: "file" })
            AddGenerated(element, style, "file-selector-button", content, inline);
        if (TextInstead(element) is { } text)
            content.Add(new TextItem(inline, text));
        else if (element.LocalName == "ruby")
            AddRuby(element, style, content, inline);
        else
            AddNodes(element, style, content, inline);
        AddGenerated(element, style, "after", content, inline);
    }

    void AddNodes(INode parent, ComputedStyle style, BoxContent content, Inline inline)
    {
        // The recursion from Build through AddNodes back to Build uses the call stack, so it has
        // to end somewhere. An element at the limit still gets its box, but without its nodes.
        if (_depth >= Deepest)
            return;
        _timeLimit.Check();
        _depth++;
        // A closed details element shows only its summary; loose text in it is left out as well.
        bool isClosed = parent is IHtmlDetailsElement { IsOpen: false };
        var shadow = (parent as IElement)?.ShadowRoot;
        // A slot shows the nodes assigned to it, and its own children only if there are none. An
        // element with a shadow root shows the nodes of that root instead of its children.
        var nodes = parent is IHtmlSlotElement slot && slot.GetDistributedNodes().Any() ? slot.GetDistributedNodes() : shadow?.ChildNodes ?? parent.ChildNodes;
        foreach (var node in nodes)
        {
            if (!isClosed || node is IElement { LocalName: "summary" })
                AddNode(node, style, content, inline);
        }

        _depth--;
    }

    void AddNode(INode node, ComputedStyle style, BoxContent content, Inline inline)
    {
        if (node is IText { Data: var data })
        {
            // Line breaks between the tags of a table would otherwise count as content between its
            // cells. Elsewhere white space is kept, as it may separate two words. Comments are
            // neither text nor element and so add nothing.
            if (!IsMadeOfCells(style.Display) || !string.IsNullOrWhiteSpace(data))
                content.Add(new TextItem(inline, data));
        }
        else if (node is IElement child)
            AddElement(child, style, content, inline);
    }

    /// <summary>Whether spaces between the parts of a box mean nothing.</summary>
    static bool IsMadeOfCells(Display display) => display is Display.Table or Display.InlineTable
        or Display.TableRow or Display.TableRowGroup or Display.TableHeaderGroup or Display.TableFooterGroup;

    /// <summary>Adds a <c>ruby</c> element: each piece of its text gets a column of its own, with its reading above it.</summary>
    void AddRuby(IElement ruby, ComputedStyle style, BoxContent content, Inline inline)
    {
        // In a reversed column the first child stands at the bottom: the text is added first, and
        // its reading lands above it.
        var column = new ComputedStyle { Text = style.Text, Display = Display.InlineFlex, FlexDirection = FlexDirection.ColumnReverse };
        BoxContent? pair = null;
        // The rp elements hold brackets for browsers that can't set readings above the text, so
        // they are skipped.
        foreach (var node in ruby.ChildNodes.Where(node => node is not IElement { LocalName: "rp" or "ruby" }))
        {
            // A pair lasts until its rt: a text, its rt, a second text and its rt give two columns
            // side by side in the line.
            if (pair == null)
            {
                pair = new BoxContent(new Box(null, column) { IsRuby = true });
                content.Add(new BoxItem(inline, pair.Box));
            }

            AddNode(node, column, pair, pair.Root);
            // Ends the paragraph after each node, so that the reading is a child of its own and
            // the last one when its margins are set below.
            pair.EndParagraph();
            if (node is not IElement { LocalName: "rt" })
                continue;
            // Both fonts leave room above their letters, which the two share, and the reading also uses what a high line leaves free.
            var reading = pair.Box.Children[^1].Style;
            var font = fonts.For(style.Text);
            // A line height of NaN stands for the font's own and leaves nothing free. With a line
            // height of 32, an ascent of 15 and a descent of 4, 13 are free, and the reading moves
            // down by the upper half, 6.5.
            float leading = float.IsNaN(style.Text.LineHeight) ? 0 : style.Text.LineHeight - font.Ascent - font.Descent;
            reading.MarginBottom = new Length(-RoomAbove(style.Text) - leading / 2);
            reading.MarginTop = new Length(-RoomAbove(reading.Text));
            pair = null;
        }
    }

    /// <summary>
    /// What the ascent has beyond 0.88 of the text size: an ascent of 17 at size 16 gives 17 -
    /// 14.08 = 2.92. It is never negative, so the margins made from it only pull the two texts
    /// together.
    /// </summary>
    float RoomAbove(in TextStyle text) => Math.Max(0, fonts.For(text).Ascent - 0.88f * text.Size);

    void AddElement(IElement element, ComputedStyle parent, BoxContent content, Inline inline)
    {
        var style = styles.Resolve(element, parent);
        switch (style.Display)
        {
            // Leaves before anything is counted or built, so a hidden element doesn't change the
            // counters.
            case Display.None:
                return;
            case Display.Contents:
                AddNodes(element, style, content, inline);
                return;
        }

        // An animation that runs for ever has no end to show and is left out.
        if (style.Animation is not ("" or "none") && !style.Animation.Contains("infinite", StringComparison.Ordinal))
            Animated.Add((element, style.Animation));
        // The order of these tests decides. Children of a flex box or grid come before floats, as
        // float has no effect on them, and the test for the root also catches children of an
        // element with display "contents". Floats and positioned boxes come next, since they leave
        // the text whatever their display is. Only what is plainly inline, and not a box by nature
        // like an img, ends up in AddInline.
        if (element is IHtmlBreakRowElement)
            content.Add(new BreakItem(new Inline(element, style, inline)));
        else if (element.LocalName == "wbr")
            content.Add(new TextItem(inline, "\u200b"));
        else if (content.Box.IsFlexOrGrid && inline == content.Root)
            content.AddBlock(Build(element, Blockify(style)), inline);
        else if (style.Float != FloatSide.None || style.IsAbsolutelyPositioned)
            content.AddAside(Build(element, style), inline);
        else if (!style.IsInlineLevel)
            content.AddBlock(Build(element, style), inline);
        else if (style.Display != Display.Inline || IsBoxInText(element))
            content.Add(new BoxItem(inline, Build(element, style)));
        else
            AddInline(element, style, content, inline);
    }

    void AddInline(IElement element, ComputedStyle style, BoxContent content, Inline inline)
    {
        // Inline elements don't pass through Build, so their counters are changed here, again
        // before the content.
        _counters.Change(style.CounterReset, isReset: true);
        _counters.Change(style.CounterIncrement, isReset: false);
        var own = new Inline(element, style, inline);
        // The two edges enclose the content and share one Inline, so they must stay a pair, even
        // round an element without content.
        content.Add(new EdgeItem(own, IsStart: true));
        AddInside(element, style, content, own);
        content.Add(new EdgeItem(own, IsStart: false));
    }

    /// <summary>
    /// Makes a style that of a block, as children of flex boxes and grids always are. Styles are shared, so the change needs a copy,
    /// which is shared, too.
    /// </summary>
    static ComputedStyle Blockify(ComputedStyle style)
    {
        // A style that is a block already and doesn't float is returned as it is. Otherwise the
        // copy is kept in AsBlock and handed out again, so callers must not alter the result.
        var display = StyleResolver.Blockify(style.Display);
        return display == style.Display && style.Float == FloatSide.None ? style : style.AsBlock ??= style.With(display);
    }

    void AddGenerated(IElement element, ComputedStyle parent, string name, BoxContent content, Inline inline)
    {
        // Content is still written as in CSS, so an empty string arrives as two quotes, passes
        // this test and makes an empty box, which pages use for decoration.
        if (styles.Resolve(element, parent, name) is not { Content: not (null or "none" or "normal") } style || style.Display == Display.None)
            return;
        _counters.Change(style.CounterReset, isReset: true);
        _counters.Change(style.CounterIncrement, isReset: false);
        if (content.Box.IsFlexOrGrid && inline == content.Root)
            style = Blockify(style);
        // Read only after the counters have changed, so a "before" that increments a counter shows
        // the new number.
        var (text, picture) = ReadContent(element, style.Content!);
        if (style.Display == Display.Inline)
        {
            var own = new Inline(null, style, inline);
            content.Add(new EdgeItem(own, IsStart: true));
            AddGenerated(text, picture, content, own);
            content.Add(new EdgeItem(own, IsStart: false));
            return;
        }

        // Built here and not by Build, as there is no element. It is then placed by the same rules
        // as in AddElement: aside, in the line or as a block.
        var box = new Box(null, style);
        var inside = new BoxContent(box);
        AddGenerated(text, picture, inside, inside.Root);
        inside.EndParagraph();
        if (style.Float != FloatSide.None || style.IsAbsolutelyPositioned)
            content.AddAside(box, inline);
        else if (style.IsInlineLevel)
            content.Add(new BoxItem(inline, box));
        else
            content.AddBlock(box, inline);
    }

    /// <summary>
    /// The picture stands before the text, wherever its address was in the content. Without a known
    /// size it takes no room.
    /// </summary>
    void AddGenerated(string text, string? picture, BoxContent content, Inline inline)
    {
        if (picture != null)
        {
            var found = pictures.Find(picture);
            content.Add(new BoxItem(
                inline, new PictureBox(null, new ComputedStyle { Text = inline.Style.Text }, found.Image, found.Size ?? default(SkiaSharp.SKSize))));
        }

        content.Add(new TextItem(inline, text));
    }

    (string Text, string? Picture) ReadContent(IElement element, string content)
    {
        // Pieces of text are joined in their order, while a later picture replaces an earlier one.
        string text = "";
        string? picture = null;
        foreach (string word in CssText.Words(content))
        {
            if (word[0] is '"' or '\'')
                text += CssText.Unquote(word);
            else if (word is "open-quote" or "close-quote")
                text += word == "open-quote" ? "“" : "”";
            else if (word == "/")
                break; // what follows is for those who can't see it
            else if (CssText.IsFunction(word, out string name, out string inside) && CssText.Split(inside, ',') is { Count: > 0 } parts)
            {
                // A missing attribute adds nothing. A counter is written in the style named
                // second, so counter(item, upper-roman) at 4 gives "IV"; without one it is
                // decimal. A url uses everything between the brackets, as an address may contain
                // commas.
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
        // Popping and pushing replaces the top entry with the new number. A value attribute also
        // sets what follows: after value="7" comes 8. An item outside of any list has the number
        // 1.
        if (_lists.TryPop(out var list))
        {
            number = CssNumbers.Int(element.GetAttribute("value")) ?? list.Last + list.Step;
            _lists.Push((number, list.Step));
        }

        if (type == "none" && style.Text.ListPicture == null)
            return null;
        // A quoted type is used as written, and a number gets a dot and a space: 4 becomes "4. ".
        // If Write has no text for the type, its name is returned, which AddMarker looks for.
        return type[0] is '"' or '\'' ? CssText.Unquote(type) : Counters.Write(number, type) is { Length: > 0 } text ? text + ". " : type;
    }

    /// <summary>Puts the marker of a list item beside its text or, with <c>list-style-position: inside</c>, before the first word.</summary>
    void AddMarker(string marker, Box box, BoxContent content)
    {
        ref readonly var text = ref box.Style.Text;
        // A marker outside is only noted on the box and takes no room in its text.
        if (text.ListPosition == ListPosition.Outside)
        {
            box.Marker = marker;
            return;
        }

        bool isArrow = marker.StartsWith("disclosure", StringComparison.Ordinal);
        // Numbers and strings are ordinary text before the first word; only dots and arrows need a
        // box.
        if (!isArrow && marker is not ("disc" or "circle" or "square"))
        {
            content.Add(new TextItem(content.Root, marker));
            return;
        }

        // The box is empty, so its size has to be given: an arrow at a text size of 16 is 16.96
        // wide, and the height is the ascent of the font.
        var style = new ComputedStyle
        {
            Text = text,
            Display = Display.InlineBlock,
            Width = new Length(isArrow ? text.Size * 1.06f : text.Size + fonts.MarkerSize(fonts.For(text)).Size + 1),
            Height = new Length(fonts.For(text).Ascent),
        };
        content.Add(new BoxItem(content.Root, new Box(null, style) { Marker = marker }));
    }

    /// <summary>
    /// Last lies one step before the first number, because MarkerOf adds the step before it uses
    /// it. With start="5" it is 4. A reversed list of 3 elements without a start begins at 3, so
    /// Last is 4 and the items get 3, 2 and 1.
    /// </summary>
    static (int Last, int Step) Numbering(IElement list)
    {
        int step = list.HasAttribute("reversed") ? -1 : 1;
        return ((CssNumbers.Int(list.GetAttribute("start")) ?? (step < 0 ? list.ChildElementCount : 1)) - step, step);
    }
}
