namespace Orvo.Pages;

/// <summary>Downloads the fonts of pages, and keeps them for the next ones.</summary>
sealed class WebFonts(PageLoader loader, TaskQueue queue) : IWebFonts
{
    readonly Dictionary<FontRule, SKTypeface?> _known = [];
    int _loading;

    public event Action? Changed;

    /// <summary>The foreign origin of the page that is shown, as that page asks for the fonts; null for the game's own.</summary>
    public string? ForeignOrigin { get; set; }

    public bool IsLoading => _loading > 0;

    public SKTypeface? Find(FontRule rule)
    {
        if (_known.TryGetValue(rule, out var typeface))
            return typeface;
        _known[rule] = null;
        _loading++;
        _ = LoadAsync(rule, ForeignOrigin);
        return null;
    }

    async Task LoadAsync(FontRule rule, string? foreignOrigin)
    {
        SKTypeface? typeface = null;
        foreach (string source in rule.Sources)
        {
            try
            {
                typeface = await Task.Run(() => LoadAsync(source, foreignOrigin)).ConfigureAwait(false);
            }
            catch (Exception)
            {
                // Missing or damaged in whatever way: the next one may be better, and there are always the installed fonts.
            }

            if (typeface != null)
                break;
        }

        queue.Add(() =>
        {
            _known[rule] = typeface;
            _loading--;
            if (typeface != null)
                Changed?.Invoke();
        });
    }

    async Task<SKTypeface?> LoadAsync(string source, string? foreignOrigin)
    {
        if (source.StartsWith("local:", StringComparison.Ordinal))
            return SKFontManager.Default.MatchFamily(source["local:".Length..]);
        byte[] font = await loader.LoadBytesAsync(source, foreignOrigin, CancellationToken.None).ConfigureAwait(false);
        using var data = SKData.CreateCopy(PackedFont.Is(font) ? PackedFont.Unpack(font) : font);
        return SKTypeface.FromData(data);
    }
}
