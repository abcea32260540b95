namespace Orvo.Pages;

using System.Net;

/// <summary>Cookies as servers and scripts see them: those marked HttpOnly are the servers' alone.</summary>
sealed class CookieJar
{
    readonly CookieContainer _cookies = new();

    public string ForServer(Uri address) => _cookies.GetCookieHeader(address);

    public string ForScript(Uri page) =>
        string.Join("; ", _cookies.GetCookies(page).Where(static cookie => !cookie.HttpOnly).Select(static cookie => $"{cookie.Name}={cookie.Value}"));

    public void KeepFromServer(Uri address, string header) => TrySet(_cookies, address, header);

    public void KeepFromScript(Uri page, string text)
    {
        var written = new CookieContainer();
        TrySet(written, page, text);
        var guarded = _cookies.GetAllCookies().Where(static cookie => cookie.HttpOnly);

        // The name is taken from the text, since a cookie that deletes another is gone as soon as it is read.
        if (!written.GetAllCookies().Any(static cookie => cookie.HttpOnly)
            && !guarded.Any(cookie => text.Split(',').Any(part => part.Split('=')[0].Trim().Equals(cookie.Name, StringComparison.OrdinalIgnoreCase))))
            TrySet(_cookies, page, text);
    }

    static void TrySet(CookieContainer cookies, Uri address, string text)
    {
        try
        {
            cookies.SetCookies(address, text);
        }
        catch (CookieException)
        {
            // A cookie that makes no sense is as good as none.
        }
    }
}
