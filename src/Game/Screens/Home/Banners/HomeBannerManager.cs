namespace Orvo.Home;

/// <summary>Gives the words on a banner their look.</summary>
public static class HomeBannerManager
{
    /// <param name="bannerDict">The banner's entry. Its <c>detail</c> is a list such as <c>color:1,0,0,1/size:10</c>; only colours count.</param>
    public static void SetBannerDetail(Json bannerDict, Text? text)
    {
        if (!text.Exists || bannerDict["detail"].Text is not { Length: > 0 } detail)
            return;
        foreach (string item in detail.Split('/'))
        {
            if (item.Split(':') is not ["color", var values, ..])
                continue;
            if (values.Split(',').Select(ToNumber).ToArray() is [{ } red, { } green, { } blue, { } alpha, ..])
                text.color = new Color(red, green, blue, alpha);
            else
                text.World.Log.Warning($"'{item}' is no colour of a banner");
        }
    }

    static float? ToNumber(string text) => (float?)new Json(text).Number;
}
