namespace Orvo.Pages;

using AngleSharp.Dom;
using SkiaSharp;

/// <summary>The picture of a page: lays it out and paints it again whenever something has changed.</summary>
sealed class PageScreen(PagePictures pictures)
{
    /// <summary>Pages are written for this width; the window scales it.</summary>
    public const float Width = 320;

    PageFonts _fonts = new(1);
    StyleResolver? _styles;
    List<string> _sheets = [];
    IDocument? _document;
    bool _mustLayOut, _mustPlace, _mustPaint;
    FieldFocus _focus;

    public ElementStates States { get; } = new();

    public PageScroll Scroll { get; } = new();

    public Viewport View { get; private set; } = new(Width, 480);

    public Box? Root { get; private set; }

    public SKBitmap? Picture { get; private set; }

    /// <summary>Grows whenever the picture changes.</summary>
    public int Version { get; private set; }

    public FieldFocus Focus
    {
        get => _focus;
        set
        {
            _mustPaint |= _focus != value;
            _focus = value;
        }
    }

    /// <summary>Drawn above the page, such as a list to choose from.</summary>
    public Action<SKCanvas, PageFonts>? Overlay { get; set; }

    public void Show(IDocument? document)
    {
        (_document, Root, _styles, _sheets) = (document, null, null, []);
        Scroll.JumpTo(0);
        (_focus, Overlay) = (default, null);
        MustLayOut();
        if (document?.DocumentElement != null)
        {
            new MutationObserver((_, _) => MustLayOut())
                .Connect(document.DocumentElement, childList: true, subtree: true, attributes: true, characterData: true);
        }
    }

    public void MustLayOut() => _mustLayOut = true;

    public void MustPaint() => _mustPaint = true;

    public void MustPlace() => _mustPlace = true;

    public void Resize(int width, int height)
    {
        if (Picture?.Width == width && Picture.Height == height)
            return;
        Picture?.Dispose();
        Picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        float scale = width / Width;
        View = new Viewport(Width, height / scale, scale);
        (_styles, _fonts) = (null, new PageFonts(scale));
        MustLayOut();
    }

    /// <summary>Sizes and places as they are now, also in the middle of a script.</summary>
    public void LayOut()
    {
        if (!_mustLayOut || _document?.DocumentElement == null)
            return;
        _mustLayOut = false;
        var sheets = SheetsOf(_document);
        bool isJapanese = _document.DocumentElement.GetAttribute("lang")?.StartsWith("ja", StringComparison.OrdinalIgnoreCase) == true;
        if (_fonts.IsJapanese != isJapanese)
            _fonts = new PageFonts(View.PixelsPerUnit) { IsJapanese = isJapanese };
        if (_styles == null || !sheets.SequenceEqual(_sheets))
            (_styles, _sheets) = (new StyleResolver(sheets, View), sheets);
        Root = new BoxBuilder(_styles, _fonts, pictures).Build(_document);
        new PageLayout(_fonts, View, _document.CompatMode == "BackCompat").Arrange(Root);
        Place();
        Scroll.Most = Math.Max(0, Root.Reach.Bottom + Scroll.Position - View.Height);
        if (Scroll.Position > Scroll.Most)
        {
            Scroll.JumpTo(Scroll.Most);
            Place();
        }

        _mustPaint = true;
    }

    public void Update(float seconds, bool isHeld)
    {
        float before = Scroll.Position;
        Scroll.Update(seconds, isHeld);
        LayOut();
        if (Root == null || Picture == null)
        {
            PaintEmpty();
            return;
        }

        if (_mustPlace || Scroll.Position != before || _placedAt != Snapped)
            Place();
        if (_mustPaint)
            Paint();
    }

    float _placedAt;

    /// <summary>Text is sharp only at whole pixels.</summary>
    float Snapped => MathF.Round(Scroll.Position * View.PixelsPerUnit) / View.PixelsPerUnit;

    void Place()
    {
        _placedAt = Snapped;
        new ViewPlacer(View, States).Place(Root!, _placedAt);
        (_mustPlace, _mustPaint) = (false, true);
    }

    void Paint()
    {
        using var canvas = new SKCanvas(Picture);
        canvas.Scale(View.PixelsPerUnit);
        new PagePainter(canvas, _fonts, pictures, States, Focus).Paint(Root!, View);
        Overlay?.Invoke(canvas, _fonts);
        _mustPaint = false;
        Version++;
    }

    void PaintEmpty()
    {
        if (!_mustLayOut || Picture == null)
            return;
        Picture.Erase(SKColors.White);
        _mustLayOut = false;
        Version++;
    }

    List<string> SheetsOf(IDocument document) => [.. document.StyleSheets.OfType<PageSheet>()
        .Where(sheet => !sheet.IsDisabled && MediaQuery.Fits(sheet.Media.MediaText, View)).Select(sheet => sheet.Text)];
}
