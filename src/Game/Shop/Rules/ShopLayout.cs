namespace Orvo.Shop;

/// <summary>The measures of the shop page, which is laid out by numbers.</summary>
static class ShopLayout
{
    public const float Width = 320;
    public const float UpperOffer = 201, LowerOffer = 205;

    /// <summary>In the campaign each pack has one more line, and the packs and the password notice move down a little.</summary>
    public const float CampaignLine = 19, CampaignPacksDrop = 10, CampaignPasswordDrop = 4;

    const float SCROLL_HEIGHT_NO_PASSWORD = 1695, SCROLL_HEIGHT_HAS_PASSWORD = 1515;

    /// <summary>The room of the two legal notices.</summary>
    const float SCROLL_HEIGHT_DIFF_EN = 95;

    const int STRIKE_LINE_WIDTH_DEFAULT = 130, DigitWidth = 7;

    public static float ContentHeight(ShopReply reply, bool isYen) =>
        (reply.HasPassword ? SCROLL_HEIGHT_HAS_PASSWORD : SCROLL_HEIGHT_NO_PASSWORD) - (isYen ? 0 : SCROLL_HEIGHT_DIFF_EN)
        + Extras(reply) + (reply.IsCampaign ? CampaignPacksDrop : 0);

    /// <summary>What offers and campaign add to the panel, and so to the page.</summary>
    public static float Extras(ShopReply reply) =>
        (reply.HasUpperOffer ? UpperOffer : 0) + (reply.HasLowerOffer ? LowerOffer : 0) + (reply.IsCampaign ? CampaignLine * reply.Packs.Count : 0);

    /// <summary>The length of the line through the ordinary bonus.</summary>
    public static int StrikeLineWidth(string language, string bonus) => STRIKE_LINE_WIDTH(language) + DigitWidth * (bonus.Length - 1);

    static int STRIKE_LINE_WIDTH(string language) => language switch
    {
        "ja" => 136,
        "en" => 121,
        "de" => 131,
        "fr" => 138,
        _ => STRIKE_LINE_WIDTH_DEFAULT,
    };
}
