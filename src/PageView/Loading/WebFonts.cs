namespace Orvo.Pages;

using SkiaSharp;

/// <summary>Downloads the fonts of pages, and keeps them for the next ones.</summary>
sealed class WebFonts(PageLoader loader, TaskQueue queue) : IWebFonts
{
    readonly Dictionary<FontRule, SKTypeface?> _known = [];
    int _loading;

    public event Action? Changed;

    public bool IsLoading => _loading > 0;

    public SKTypeface? Find(FontRule rule)
    {
        if (_known.TryGetValue(rule, out var typeface))
            return typeface;
        _known[rule] = null;
        _loading++;
        _ = LoadAsync(rule);
        return null;
    }

    async Task LoadAsync(FontRule rule)
    {
        SKTypeface? typeface = null;
        foreach (string source in rule.Sources)
        {
            try
            {
                typeface = await Task.Run(() => LoadAsync(source)).ConfigureAwait(false);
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

    async Task<SKTypeface?> LoadAsync(string source)
    {
        if (source.StartsWith("local:", StringComparison.Ordinal))
            return SKFontManager.Default.MatchFamily(source["local:".Length..]);
        byte[] font = await loader.LoadBytesAsync(source, CancellationToken.None).ConfigureAwait(false);
        using var data = SKData.CreateCopy(PackedFont.Is(font) ? PackedFont.Unpack(font) : font);
        return SKTypeface.FromData(data);
    }
}
