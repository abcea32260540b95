namespace Orvo.Home;

using System.Globalization;
using Orvo.Engine;

/// <summary>How the words on a banner look.</summary>
public static class HomeBannerManager
{
    /// <param name="bannerDict">Its <c>detail</c> is a list such as <c>color:1,0,0,1/size:10</c>; only colours count.</param>
    public static void SetBannerDetail(Json bannerDict, Text? text)
    {
        if (!text.Exists || bannerDict["detail"].Text is not { Length: > 0 } detail)
            return;
        foreach (string item in detail.Split('/'))
        {
            if (item.Split(':') is not ["color", var values, ..])
                continue;
            try
            {
                float[] parts = [.. values.Split(',').Take(4).Select(static part => float.Parse(part, NumberStyles.Float, CultureInfo.InvariantCulture))];
                text.color = new Color(parts[0], parts[1], parts[2], parts[3]);
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException)
            {
                text.World.Log.Warning($"'{item}' is no colour of a banner");
            }
        }
    }
}
