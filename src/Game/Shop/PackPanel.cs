namespace Orvo.Shop;

/// <summary>One pack on a shop page.</summary>
public sealed class PackPanel : Component
{
    public Text Text_Title = null!, Text_CrystalPack1 = null!, Text_CrystalPack2 = null!, Text_Price = null!, buyLabel = null!;
    public Image Image_Character = null!, Image_Crystal = null!;
    public Button Buy = null!;

    /// <summary>The new bonus, which only the campaign's template has.</summary>
    public Text? Text_CrystalPack3;

    /// <summary>The line through the old bonus, which only the campaign's template has.</summary>
    public SceneObject? strikeLine;

    string _product = "", _priceList = "";

    internal void Show(ShopReply reply, Pack pack, Action buy)
    {
        Object.Name = $"chare{pack.ArticleId}";
        _product = pack.ProductId;
        Text_Title.text = pack.Name;
        Text_CrystalPack1.text = reply.ContentsOf(pack);
        Text_CrystalPack2.text = pack.Description;
        buyLabel.text = reply["Buy_Crystals_Label"];
        Buy.onClick.Add(buy);
        if (Text_CrystalPack3 == null || strikeLine == null)
            return;
        bool hasCampaign = pack.CampaignBonus != null;
        Text_CrystalPack3.Object.IsActive = hasCampaign;
        strikeLine.IsActive = hasCampaign;
        Text_CrystalPack3.text = reply.BonusText(pack.CampaignBonus ?? "");
        strikeLine.Box!.Width = Text_CrystalPack1.PreferredWidth - strikeLine.Box.AnchoredPosition.X; // the bonus is the longer one of its lines
    }

    /// <summary>Keeps the price up to date. The store gets its prices by a request of their own, which may end after the page's.</summary>
    protected override void OnLateUpdate()
    {
        if (ReferenceEquals(_priceList, IabPlugin.Instance.StrItemArray))
            return;
        _priceList = IabPlugin.Instance.StrItemArray;
        Text_Price.text = PurchaseManager.getPrice(_product);
    }
}
