namespace Orvo.Pages;

using AngleSharp.Css;
using AngleSharp.Dom;
using AngleSharp.Io;

/// <summary>Takes in the style sheets of a page as they are: the cascade here is quicker and knows more than the one that comes with the document.</summary>
sealed class PageSheetReader : IStylingService
{
    public bool SupportsType(string mimeType) => mimeType.Equals("text/css", StringComparison.OrdinalIgnoreCase);

    public async Task<IStyleSheet> ParseStylesheetAsync(IResponse response, StyleOptions options, CancellationToken cancel)
    {
        using var reader = new StreamReader(response.Content);
        string text = await reader.ReadToEndAsync(cancel).ConfigureAwait(false);
        return new PageSheet(options.Document.Context, text, response.Address?.Href, options.Element) { IsDisabled = options.IsDisabled };
    }
}
