namespace Orvo.Pages;

using System.Text;

/// <summary>Stands in for the network where a page is shown to nobody.</summary>
sealed class OnePage(string html) : HttpMessageHandler
{
    /// <summary>Shows a page, and returns when it is there.</summary>
    public static PageBrowser Show(string html, int width, int height)
    {
        var browser = new PageBrowser(new PageOptions { Network = new OnePage(html) });
        browser.Resize(width, height);
        browser.Open("http://localhost/");
        while (browser.IsLoading)
        {
            browser.Arrival.Wait(TimeSpan.FromMilliseconds(100));
            browser.Update(1 / 60f);
        }

        return browser;
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
        Task.FromResult(new HttpResponseMessage { Content = new StringContent(html, Encoding.UTF8, "text/html"), RequestMessage = request });
}
