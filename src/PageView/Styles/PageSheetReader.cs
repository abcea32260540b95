/*
 * Turns each style sheet of a page into one PageSheet whose imports are already written into its
 * text. ParseStylesheetAsync reads the response, makes its addresses absolute and hands the text
 * to ImportAsync, which loads the imported sheets through the host and calls itself for theirs.
 * Rules are not parsed here.
 */
namespace Orvo.Pages;

using System.Text;
using AngleSharp.Css;
using AngleSharp.Io;

/// <summary>Takes in the style sheets of a page as they are: the cascade here is quicker and knows more than the one that comes with the document.</summary>
sealed class PageSheetReader(IPageHost host, string? foreignOrigin) : IStylingService
{
    /// <summary>
    /// The page's own sheet is depth 0. Text at depth 5 is still put in, but its imports are not
    /// followed, which also ends a circle of sheets importing each other.
    /// </summary>
    const int DeepestImport = 4;

    public bool SupportsType(string mimeType) => mimeType.Equals("text/css", StringComparison.OrdinalIgnoreCase);

    public async Task<IStyleSheet> ParseStylesheetAsync(IResponse response, StyleOptions options, CancellationToken cancel)
    {
        using var reader = new StreamReader(response.Content);
        string text = await reader.ReadToEndAsync(cancel).ConfigureAwait(false);
        bool isFile = options.Element?.LocalName == "link" && response.Address != null;
        // Text that did not come through a link element has no address of its own, so it counts
        // from the document's base.
        var address = isFile ? response.Address! : new Url(options.Document.BaseUri);
        text = SheetAddresses.MakeAbsolute(text, address);
        text = await ImportAsync(text, address, 0, cancel).ConfigureAwait(false);
        return new PageSheet(options.Document.Context, text, response.Address?.Href, options.Element) { IsDisabled = options.IsDisabled };
    }

    /// <summary>Puts the sheets that it asks for in front of a sheet.</summary>
    async Task<string> ImportAsync(string text, Url address, int depth, CancellationToken cancel)
    {
        if (depth > DeepestImport || !text.Contains("@import", StringComparison.OrdinalIgnoreCase))
            return text;
        var all = new StringBuilder();
        foreach (var (whole, target, media) in SheetAddresses.Imports(text))
        {
            try
            {
                var from = new Url(address, target);
                // This must happen before the texts are joined, because afterwards nothing tells
                // which sheet an address came from.
                string content = SheetAddresses.MakeAbsolute(
                    Encoding.UTF8.GetString(await host.Loader.LoadBytesAsync(from.Href, foreignOrigin, cancel).ConfigureAwait(false)), from);
                content = await ImportAsync(content, from, depth + 1, cancel).ConfigureAwait(false);
                all.Append(media == "" ? content : $"@media {media} {{ {content} }}").Append('\n');
            }
            catch (PageException e)
            {
                host.Report(e);
            }

            // The statement goes even when loading failed, so a failed import costs only its own
            // rules. The loop still walks the matches of the text it started with.
            text = text.Replace(whole, "");
        }

        return all.Append(text).ToString();
    }
}
