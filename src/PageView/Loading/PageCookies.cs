namespace Orvo.Pages;

using AngleSharp.Dom;
using AngleSharp.Io;

/// <summary>Shows scripts the cookies that the loader keeps.</summary>
sealed class PageCookies(PageLoader loader) : ICookieProvider
{
    public string GetCookie(Url url) => Uri.TryCreate(url.Href, UriKind.Absolute, out var address) ? loader.CookiesFor(address) : "";

    public void SetCookie(Url url, string value)
    {
        if (Uri.TryCreate(url.Href, UriKind.Absolute, out var address))
            loader.KeepCookie(address, value);
    }
}
