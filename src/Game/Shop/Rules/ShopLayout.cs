namespace Orvo.Shop;

/// <summary>The measures of the shop page, which is laid out by numbers.</summary>
static class ShopLayout
{
    public const float Width = 320;
    /// <summary>Height of the offer of free crystals above the packs.</summary>
    public const float UpperOffer = 201;

    /// <summary>Height of the one below them.</summary>
    public const float LowerOffer = 205;

    /// <summary>Height of the line that each pack has more in the campaign.</summary>
    public const float CampaignLine = 19;

    /// <summary>How far the packs move down in the campaign.</summary>
    public const float CampaignPacksDrop = 10;

    /// <summary>How far the password notice moves down in the campaign.</summary>
    public const float CampaignPasswordDrop = 4;

    const float SCROLL_HEIGHT_NO_PASSWORD = 1695, SCROLL_HEIGHT_HAS_PASSWORD = 1515;

    /// <summary>Height of the two legal notices.</summary>
    const float SCROLL_HEIGHT_DIFF_EN = 95;

    public static float ContentHeight(ShopReply reply, bool isYen)
    {
        float height = reply.HasPassword ? SCROLL_HEIGHT_HAS_PASSWORD : SCROLL_HEIGHT_NO_PASSWORD;
        if (!isYen)
            height -= SCROLL_HEIGHT_DIFF_EN;
        if (reply.IsCampaign)
            height += CampaignPacksDrop;
        return height + Extras(reply);
    }

    /// <summary>Measures what offers and campaign add to the panel, and so to the page.</summary>
    public static float Extras(ShopReply reply)
    {
        float height = 0;
        if (reply.HasUpperOffer)
            height += UpperOffer;
        if (reply.HasLowerOffer)
            height += LowerOffer;
        if (reply.IsCampaign)
            height += CampaignLine * reply.Packs.Count;
        return height;
    }
}
