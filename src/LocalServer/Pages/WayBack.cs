namespace Orvo.Server;

/// <summary>
/// The way back from a page that several others open: it leads to the one that has opened it, which its address names as <c>from</c>.
/// </summary>
static class WayBack
{
    const string Field = "from";

    static readonly string[] Pages =
    [
        "battle/result", "battle/top", "quest/top", "card/top", "gacha/top", "quest/line/top", "home/home", "help/detail#more", "help/japan_rule",
    ];

    /// <summary>The address of a page that leads back to <paramref name="page"/>.</summary>
    public static string To(string page, string address) => Call.WithField(address, $"{Field}={page.Replace("#", "%23")}");

    /// <summary>The page that has opened this one.</summary>
    public static string Of(Call call, string otherwise) => Pages.Contains(call[Field]) ? "/" + call[Field] : otherwise;

    /// <summary>The way back from a page that the crystal shop opens, too. It is a screen of the game, and the only one that doesn't name itself.</summary>
    public static string OrShop(Call call) => Of(call, otherwise: PageMessage.Open("Shop"));

    /// <summary>An address that leads back to where this page does.</summary>
    public static string Keep(Call call, string address) => Pages.Contains(call[Field]) ? To(call[Field], address) : address;
}
