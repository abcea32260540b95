namespace Orvo.Pages;

using AngleSharp.Dom.Events;

/// <summary>Keeps the picture of a page up to date: lays it out, scrolls it and paints it whenever something has changed.</summary>
sealed class PageScreen(PagePictures allPictures, IWebFonts? webFonts = null) : IDisposable
{
    PageFonts _fonts = new(1);
    StyleResolver? _styles;
    List<string> _sheets = [];
    IDocument? _document;
    IPagePictures _pictures = null!;
    MutationObserver? _observer;
    List<(IElement Element, string Animation)> _animated = [], _ended = [];
    bool _mustLayOut, _mustPlace, _mustChooseFonts;

    readonly HashSet<string> _unsupported = [];

    /// <summary>Elements that look different under the mouse, but keep their size.</summary>
    readonly List<IElement> _recoloured = [];
    SKPointI _placedAt;

    /// <summary>Raised when the page can't be shown. It is left alone from then on.</summary>
    public event Action<Exception>? Failed;

    /// <summary>Raised when the page uses a property that has no effect here, once for each.</summary>
    public event Action<Exception>? Reported;

    public PageSurface Surface { get; } = new();

    public ElementStates States { get; } = new();

    public PageScroll Scroll { get; } = new();

    /// <summary>The scrolling sideways, for pages that are wider than the view.</summary>
    public PageScroll Pan { get; } = new();

    /// <summary>The size of the picture in pixels.</summary>
    public SKSizeI Size { get; set; } = new(320, 480);

    public Viewport View { get; private set; } = new(320, 480);

    public Box? Root { get; private set; }

    public FieldFocus Focus
    {
        get;
        set
        {
            if (field == value)
                return;
            MustPaint(field.Field);
            MustPaint(value.Field);
            field = value;
        }
    }

    public Touch Touch
    {
        get;
        set
        {
            if (field == value)
                return;
            foreach (var (element, changesLayout) in _styles?.Changed(field, value) ?? [])
            {
                _recoloured.Add(element);
                _mustLayOut |= changesLayout;
            }

            field = value;
        }
    }

    /// <summary>Draws what lies above the page, such as a list to choose from.</summary>
    public Action<SKCanvas, PageFonts>? Overlay { get; set; }

    /// <summary>Text is sharp only at whole pixels.</summary>
    SKPointI ScrollInPixels => new((int)MathF.Round(Pan.Position * View.PixelsPerUnit), (int)MathF.Round(Scroll.Position * View.PixelsPerUnit));

    SKPoint PlacedAt => new(_placedAt.X / View.PixelsPerUnit, _placedAt.Y / View.PixelsPerUnit);

    public void Dispose() => Surface.Dispose();

    public void Show(IDocument document, string? foreignOrigin)
    {
        _document = document;
        _pictures = allPictures.For(document, foreignOrigin);
        Root = null;
        _styles = null;
        _sheets = [];
        _unsupported.Clear();
        Scroll.JumpTo(0);
        Pan.JumpTo(0);
        Focus = default;
        Touch = default;
        Overlay = null;
        MustLayOut();
        _observer?.Disconnect();
        _observer = new MutationObserver((_, _) => MustLayOut());
        _observer.Connect(document, childList: true, subtree: true, attributes: true, characterData: true);
    }

    public void MustLayOut() => _mustLayOut = true;

    /// <summary>Lays the page out again with a font that has come, since texts may have waited for it.</summary>
    public void MustChooseFonts() => _mustLayOut = _mustChooseFonts = true;

    public void MustPaint() => Surface.Invalidate();

    public void MustPaint(IElement? element)
    {
        if (element != null && PageElements.BoundsOf(Root, element) is { } area)
            Surface.Invalidate(View.ToPixels(area));
    }

    /// <summary>Scrolls the content of an element.</summary>
    /// <returns>False if the content is at its end.</returns>
    public bool ScrollInside(IElement element, float x, float y)
    {
        if (PageElements.BoxOf(Root, element) is not { } box || box.Element != element)
            return false;
        var state = States.Of(element);
        var size = PageElements.ContentSize(box);
        var before = (state.ScrollX, state.ScrollY);
        state.ScrollX = Math.Clamp(x, 0, Math.Max(0, size.Width - box.Width));
        state.ScrollY = Math.Clamp(y, 0, Math.Max(0, size.Height - box.Height));
        if (before == (state.ScrollX, state.ScrollY))
            return false;
        _mustPlace = true;
        element.Dispatch(new Event("scroll"));
        return true;
    }

    public void Resize(int width, int height)
    {
        Size = new SKSizeI(width, height);
        if (Surface.Resize(width, height))
            MustLayOut();
    }

    /// <summary>Sizes and places as they are now, also in the middle of a script.</summary>
    public void Refresh()
    {
        if (_observer?.Flush().Any() == true)
            MustLayOut();
        LayOut();
        if (Root != null && (_mustPlace || ScrollInPixels != _placedAt))
            Place();
    }

    public void LayOut()
    {
        if (_document?.DocumentElement == null || !_mustLayOut && _recoloured.Count == 0)
            return;
        try
        {
            if (_mustLayOut || !Recolour())
            {
                _mustLayOut = false;
                LayOut(_document);
            }

            _recoloured.Clear();
        }
        catch (Exception e)
        {
            GiveUp(e);
        }
    }

    public void Update(float seconds, bool isHeld)
    {
        Scroll.Update(seconds, isHeld);
        Pan.Update(seconds, isHeld);
        LayOut();
        if (_animated != _ended)
            EndAnimations();
        if (Root == null)
            return;
        if (_mustPlace || ScrollInPixels.X != _placedAt.X)
            Place();
        else if (ScrollInPixels != _placedAt)
            MoveOn();
        try
        {
            if (Surface.IsDirty)
                Surface.Paint(Paint);
        }
        catch (Exception e)
        {
            GiveUp(e);
        }
    }

    /// <summary>Announces the end of animations. None is played, but scripts may wait for it.</summary>
    void EndAnimations()
    {
        var begun = _animated.Except(_ended).ToList();
        _ended = _animated;
        foreach (var (element, _) in begun)
        {
            element.Dispatch(new Event("animationend", bubbles: true, cancelable: false));
            element.Dispatch(new Event("webkitAnimationEnd", bubbles: true, cancelable: false));
        }
    }

    void GiveUp(Exception error)
    {
        _document = null;
        Root = null;
        Failed?.Invoke(error);
    }

    void ReportUnsupported(string property, string value)
    {
        if (_unsupported.Add(property))
            Reported?.Invoke(new PageException($"The page uses \"{property}: {value}\", which has no effect here"));
    }

    void LayOut(IDocument document)
    {
        var view = Viewport.Fit(Size, document);
        _mustChooseFonts |= view.PixelsPerUnit != View.PixelsPerUnit;
        float room = view.Height - View.Height;
        View = view;
        var sheets = SheetsOf(document);
        if (_styles == null || !sheets.SequenceEqual(_sheets) || !_styles.HoldsIn(view))
        {
            _styles = new StyleResolver(sheets, view, ReportUnsupported);
            _sheets = sheets;
            _mustChooseFonts = true;
        }

        if (_mustChooseFonts)
            ChooseFonts(document, _styles.Fonts);

        var builder = new BoxBuilder(_styles, _fonts, _pictures, view);
        Root = builder.Build(document, Touch);
        _animated = builder.Animated;
        bool isQuirksMode = document.CompatMode == "BackCompat";
        string kind = document.Doctype?.PublicIdentifier ?? "";
        bool isLimitedQuirksMode = kind.Contains("Transitional", StringComparison.Ordinal) || kind.Contains("Frameset", StringComparison.Ordinal);
        new PageLayout(_fonts, view, isQuirksMode, isQuirksMode || isLimitedQuirksMode).Arrange(Root);
        Place();
        var end = ViewPlacer.EndOf(Root) + PlacedAt;
        Scroll.SetMost(end.Y - view.Height, room);
        Pan.SetMost(builder.HidesSides ? 0 : MathF.Floor(end.X - view.Width));
        if (ScrollInPixels != _placedAt)
            Place();
    }

    /// <summary>Paints elements anew without laying the page out.</summary>
    /// <returns>False if that is not possible.</returns>
    bool Recolour()
    {
        var builder = new BoxBuilder(_styles!, _fonts, _pictures, View);
        var changed = new List<Box>();
        foreach (var element in _recoloured)
        {
            if (Root == null || PageElements.BoxOf(Root, element) is not { } box || builder.BuildAgain(box, Touch) is not { } again || !box.TakeStyles(again))
                return false;
            changed.Add(box);
        }

        var traces = changed.ConvertAll(box => box.Reach);
        new ViewPlacer(View, States).Place(Root!, PlacedAt);
        foreach (var (box, trace) in changed.Zip(traces))
            Surface.Invalidate(View.ToPixels(SKRect.Union(box.Reach, trace)));
        return true;
    }

    /// <summary>The fonts of the last page are kept where they will do: they know many words already.</summary>
    void ChooseFonts(IDocument document, IReadOnlyList<FontRule> own)
    {
        bool isJapanese = document.DocumentElement.GetAttribute("lang")?.StartsWith("ja", StringComparison.OrdinalIgnoreCase) == true;
        if (_fonts.IsJapanese != isJapanese || _fonts.Own.Count + own.Count > 0 || _fonts.Pixel != 1 / View.PixelsPerUnit)
            _fonts = new PageFonts(View.PixelsPerUnit) { IsJapanese = isJapanese, Own = own, Web = webFonts };
        _mustChooseFonts = false;
    }

    void Place()
    {
        _placedAt = ScrollInPixels;
        new ViewPlacer(View, States).Place(Root!, PlacedAt);
        _mustPlace = false;
        MustPaint();
    }

    /// <summary>Scrolls the picture: most of it only moves. Boxes that stay where they are leave a trace, which is drawn again.</summary>
    void MoveOn()
    {
        if (Overlay != null)
        {
            Place();
            return;
        }

        int rows = ScrollInPixels.Y - _placedAt.Y;
        _placedAt = ScrollInPixels;
        var pinned = new List<Box>();
        FindPinned(Root!, pinned);
        var traces = pinned.ConvertAll(box => View.ToPixels(box.Reach)).ConvertAll(area => area with { Top = area.Top - rows, Bottom = area.Bottom - rows });
        new ViewPlacer(View, States).Place(Root!, PlacedAt);
        Surface.Scroll(rows);
        foreach (var (box, trace) in pinned.Zip(traces))
            Surface.Invalidate(SKRect.Union(View.ToPixels(box.Reach), trace));
    }

    static void FindPinned(Box box, List<Box> pinned)
    {
        if (box is not Paragraph && box.Style.Position is Position.Fixed or Position.Sticky)
            pinned.Add(box);
        foreach (var child in box.Children)
            FindPinned(child, pinned);
    }

    void Paint(SKCanvas canvas)
    {
        canvas.Scale(View.PixelsPerUnit);
        new PagePainter(canvas, _fonts, _pictures, States, Focus).Paint(Root!, View);
        Overlay?.Invoke(canvas, _fonts);
    }

    List<string> SheetsOf(IDocument document) => [PresentationHints.SheetOf(document), .. document.StyleSheets.OfType<PageSheet>()
        .Where(sheet => !sheet.IsDisabled && MediaQuery.Fits(sheet.Media.MediaText, View)).Select(sheet => sheet.Text)];
}
