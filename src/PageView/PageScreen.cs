namespace Orvo.Pages;

using AngleSharp.Dom;
using SkiaSharp;

/// <summary>Keeps the picture of a page up to date: lays it out, scrolls it and paints it whenever something has changed.</summary>
sealed class PageScreen(IPagePictures pictures, IWebFonts? webFonts = null) : IDisposable
{
    /// <summary>Pages are written for this width; the window scales it.</summary>
    public const float Width = 320;

    PageFonts _fonts = new(1);
    StyleResolver? _styles;
    List<string> _sheets = [];
    IDocument? _document;
    MutationObserver? _observer;
    bool _mustLayOut, _mustPlace, _mustChooseFonts;
    float _placedAt;
    FieldFocus _focus;

    public PageSurface Surface { get; } = new();

    public ElementStates States { get; } = new();

    public PageScroll Scroll { get; } = new();

    public Viewport View { get; private set; } = new(Width, 480);

    public Box? Root { get; private set; }

    public FieldFocus Focus
    {
        get => _focus;
        set
        {
            if (_focus == value)
                return;
            MustPaint(_focus.Field);
            MustPaint(value.Field);
            _focus = value;
        }
    }

    /// <summary>Drawn above the page, such as a list to choose from.</summary>
    public Action<SKCanvas, PageFonts>? Overlay { get; set; }

    /// <summary>Text is sharp only at whole pixels.</summary>
    float ScrollInPixels => MathF.Round(Scroll.Position * View.PixelsPerUnit);

    public void Dispose() => Surface.Dispose();

    public void Show(IDocument? document)
    {
        (_document, Root, _styles, _sheets) = (document, null, null, []);
        Scroll.JumpTo(0);
        (_focus, Overlay) = (default, null);
        MustLayOut();
        _observer?.Disconnect();
        _observer = null;
        if (document?.DocumentElement != null)
        {
            _observer = new MutationObserver((_, _) => MustLayOut());
            _observer.Connect(document.DocumentElement, childList: true, subtree: true, attributes: true, characterData: true);
        }
    }

    public void MustLayOut() => _mustLayOut = true;

    /// <summary>A font has come that texts may have waited for.</summary>
    public void MustChooseFonts() => _mustLayOut = _mustChooseFonts = true;

    public void MustPaint() => Surface.Invalidate();

    public void MustPaint(IElement? element)
    {
        if (element != null && PageElements.AreaOf(Root, element) is { } area)
            Surface.Invalidate(new SKRect(area.Left * View.PixelsPerUnit, area.Top * View.PixelsPerUnit, area.Right * View.PixelsPerUnit, area.Bottom * View.PixelsPerUnit));
    }

    /// <summary>Scrolls the content of an element.</summary>
    /// <returns>False at the end of the way.</returns>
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
        return true;
    }

    /// <summary>For a page that is only measured and never seen.</summary>
    public void Resize(Viewport view) => (View, _fonts) = (view, new PageFonts(view.PixelsPerUnit));

    public void Resize(int width, int height)
    {
        if (!Surface.Resize(width, height))
            return;
        float scale = width / Width;
        if (scale != View.PixelsPerUnit)
            _fonts = new PageFonts(scale);
        View = new Viewport(Width, height / scale, scale);
        _styles = null;
        MustLayOut();
    }

    /// <summary>Sizes and places as they are now, also in the middle of a script.</summary>
    public void Refresh()
    {
        if (_observer?.Flush().Any() == true)
            MustLayOut();
        LayOut();
        if (Root != null && (_mustPlace || ScrollInPixels != _placedAt * View.PixelsPerUnit))
            Place();
    }

    public void LayOut()
    {
        if (!_mustLayOut || _document?.DocumentElement == null)
            return;
        _mustLayOut = false;
        var sheets = SheetsOf(_document);
        if (_styles == null || !sheets.SequenceEqual(_sheets))
            (_styles, _sheets, _mustChooseFonts) = (new StyleResolver(sheets, View), sheets, true);
        if (_mustChooseFonts)
        {
            bool isJapanese = _document.DocumentElement.GetAttribute("lang")?.StartsWith("ja", StringComparison.OrdinalIgnoreCase) == true;
            if (_fonts.IsJapanese != isJapanese || _fonts.Own.Count + _styles.Fonts.Count > 0)
                _fonts = new PageFonts(View.PixelsPerUnit) { IsJapanese = isJapanese, Own = _styles.Fonts, Web = webFonts };
            _mustChooseFonts = false;
        }

        Root = new BoxBuilder(_styles, _fonts, pictures).Build(_document);
        bool isOld = _document.CompatMode == "BackCompat";
        string kind = _document.Doctype?.PublicIdentifier ?? "";
        bool isHalfOld = kind.Contains("Transitional", StringComparison.Ordinal) || kind.Contains("Frameset", StringComparison.Ordinal);
        new PageLayout(_fonts, View, isOld, isOld || isHalfOld).Arrange(Root);
        Place();
        Scroll.Most = Math.Max(0, Root.Reach.Bottom + _placedAt - View.Height);
        if (Scroll.Position > Scroll.Most)
        {
            Scroll.JumpTo(Scroll.Most);
            Place();
        }
    }

    public void Update(float seconds, bool isHeld)
    {
        Scroll.Update(seconds, isHeld);
        LayOut();
        if (Root == null)
            return;
        if (_mustPlace)
            Place();
        else if (ScrollInPixels != _placedAt * View.PixelsPerUnit)
            MoveOn();
        if (Surface.IsDirty)
            Surface.Paint(Paint);
    }

    void Place()
    {
        _placedAt = ScrollInPixels / View.PixelsPerUnit;
        new ViewPlacer(View, States).Place(Root!, _placedAt);
        _mustPlace = false;
        MustPaint();
    }

    /// <summary>Scrolls: most of the picture only moves. Boxes that stay where they are leave a trace, which is drawn again.</summary>
    void MoveOn()
    {
        if (Overlay != null)
        {
            Place();
            return;
        }

        int rows = (int)MathF.Round(ScrollInPixels - _placedAt * View.PixelsPerUnit);
        _placedAt = ScrollInPixels / View.PixelsPerUnit;
        var pinned = Pinned(Root!).ToList();
        var before = pinned.ConvertAll(box => box.Reach);
        new ViewPlacer(View, States).Place(Root!, _placedAt);
        Surface.Scroll(rows);
        foreach (var area in pinned.ConvertAll(box => box.Reach).Concat(before.Select(area => SKRect.Create(area.Left, area.Top - rows / View.PixelsPerUnit, area.Width, area.Height))))
            Surface.Invalidate(new SKRect(area.Left * View.PixelsPerUnit, area.Top * View.PixelsPerUnit, area.Right * View.PixelsPerUnit, area.Bottom * View.PixelsPerUnit));
    }

    static IEnumerable<Box> Pinned(Box box) => box is not Paragraph && box.Style.Position is Position.Fixed or Position.Sticky ? [box] : box.Children.SelectMany(Pinned);

    void Paint(SKCanvas canvas)
    {
        canvas.Scale(View.PixelsPerUnit);
        new PagePainter(canvas, _fonts, pictures, States, Focus).Paint(Root!, View);
        Overlay?.Invoke(canvas, _fonts);
    }

    List<string> SheetsOf(IDocument document) => [.. document.StyleSheets.OfType<PageSheet>()
        .Where(sheet => !sheet.IsDisabled && MediaQuery.Fits(sheet.Media.MediaText, View)).Select(sheet => sheet.Text)];
}
