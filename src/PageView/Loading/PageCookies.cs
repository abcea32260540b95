namespace Orvo.Pages;

using AngleSharp.Io;

/// <summary>Shows scripts the cookies of the address that their page came from, whatever they make of its location.</summary>
sealed class PageCookies(CookieJar jar, Uri page) : ICookieProvider
{
    public string GetCookie(Url url) => jar.ForScript(page);

    public void SetCookie(Url url, string value) => jar.KeepFromScript(page, value);
}
