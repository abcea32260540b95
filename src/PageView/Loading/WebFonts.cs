namespace Orvo.Pages;

/// <summary>Downloads the fonts of pages, and keeps them for the next ones.</summary>
sealed class WebFonts(PageLoader loader, TaskQueue queue) : IWebFonts
{
    readonly Dictionary<(string Sources, string? ForeignOrigin), Task<SKTypeface?>> _known = [];
    int _loading;

    public event Action? Changed;

    /// <summary>The foreign origin of the page that is shown, as that page asks for the fonts; null for the game's own.</summary>
    public string? ForeignOrigin { get; set; }

    public bool IsLoading => _loading > 0;

    /// <summary>A new page is on its way: what failed gets another chance.</summary>
    public void Restart()
    {
        foreach (var (key, font) in _known)
        {
            if (font is { IsCompletedSuccessfully: true, Result: null })
                _known.Remove(key);
        }
    }

    public SKTypeface? Find(FontRule rule)
    {
        var key = (string.Join(' ', rule.Sources), ForeignOrigin);
        if (!_known.TryGetValue(key, out var font))
        {
            _known[key] = font = LoadAsync(rule, ForeignOrigin);
            _loading++;
            font.ContinueWith(loaded => queue.Add(() =>
            {
                _loading--;
                if (loaded.Result != null)
                    Changed?.Invoke();
            }), TaskScheduler.Default);
        }

        return font.IsCompletedSuccessfully ? font.Result : null;
    }

    async Task<SKTypeface?> LoadAsync(FontRule rule, string? foreignOrigin)
    {
        foreach (string source in rule.Sources)
        {
            try
            {
                if (await Task.Run(() => LoadAsync(source, foreignOrigin)).ConfigureAwait(false) is { } typeface)
                    return typeface;
            }
            catch (Exception)
            {
                // Missing or damaged in whatever way: the next one may be better, and there are always the installed fonts.
            }
        }

        return null;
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
