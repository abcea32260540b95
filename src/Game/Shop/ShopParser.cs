namespace Orvo.Shop;

/// <summary>The crystal shop: a page of fixed heights, with room for offers of free crystals and for a campaign.</summary>
public sealed class ShopParser : ShopPage
{
    /// <summary>The place of the link to the FAQ when the legal notices are not there.</summary>
    static readonly Vector2 FAQ_POS_EN = new(135, -22);

    public SceneObject ContentObj = null!, PanelBlueObj = null!, CrystalPackObj = null!, PasswordObj = null!;
    public SceneObject PaymentServicesObj = null!, SpecifiedCommercialObj = null!, FaqObj = null!;
    public SceneObject FreeCrystalUpperObj = null!, FreeCrystalLowerObj = null!;

    /// <summary>Height of the panel without packs.</summary>
    public float initHeight = 315;

    /// <summary>Height that each pack adds.</summary>
    public float interval = 148.9f;

    /// <summary>Height that a scene wants on top of that.</summary>
    public float PANEL_ADD;

    private protected override bool WaitsForPictures => true;

    /// <summary>Notes a click on an offer, which has no page yet.</summary>
    [Callable]
    public void NoteOffer(string place) => World.Log.Note("shop", $"Free Crystal {place}");

    private protected override void Show(ShopReply reply)
    {
        ContentObj.IsActive = true;
        characterInstantiate(reply);
        ContentObj.SetText("Title/Label", reply["Shop_Label"]);
        ContentObj.SetText("TermsOfUse/Body/Text", reply["Terms_Of_Use_Label"]);
        ContentObj.SetText("PurchaseHistory/Body/Text", reply["Purchase_History_Label"]);
        ContentObj.SetText("Text_Crystal_Num", reply.Balance);
        ContentObj.SetText("Text_Earn_More_Crystals", reply.PriceNotice);
        ContentObj.SetText("Back/Text", reply["Back_Button_Label"]);
        CrystalPackObj.SetText("Label", reply["Title_Sub_Crystal_Packs_Label"]);
        PaymentServicesObj.SetText("Text", reply["PaymentServices"]);
        SpecifiedCommercialObj.SetText("Text", reply["SpecifiedCommercial"]);
        FaqObj.SetText("Text", reply["Faq"]);
        ShowPassword(reply);
        SetFreeCrystal(FreeCrystalUpperObj, reply.HasUpperOffer, reply);
        SetFreeCrystal(FreeCrystalLowerObj, reply.HasLowerOffer, reply);
        Arrange(reply);
    }

    void characterInstantiate(ShopReply reply)
    {
        string template = reply.IsCampaign ? "Prefab/Shop/ShopCharacterCp" : "Prefab/Shop/ShopCharacter";
        for (int i = 0; i < reply.Packs.Count; i++)
            AddPack(template, CrystalPackObj.Find("Character")!, reply, i);
    }

    void ShowPassword(ShopReply reply)
    {
        PasswordObj.IsActive = !reply.HasPassword;
        PasswordObj.SetText("Text_Register_Password", reply["Register_Password"]);
        PasswordObj.SetText("Text_Info1", reply["Info_Create_Password1"]);
        PasswordObj.SetText("Text_Info2", reply["Info_Create_Password2"]);
        PasswordObj.SetText("Text_Create_Password", reply["Password_Txt_Not_Created"]);
        PasswordObj.SetText("PasswordRegister/Body/Text", reply["Register_Button_Label"]);
    }

    static void SetFreeCrystal(SceneObject panel, bool isOn, ShopReply reply)
    {
        panel.IsActive = isOn;
        panel.SetText("Title/Label", reply["free_crystal_title"]);
        panel.SetText("Text", reply["free_crystal_explain_text"]);
        panel.SetText("Button/Body/Text", reply["free_crystal_button_text"]);
    }

    void Arrange(ShopReply reply)
    {
        PaymentServicesObj.IsActive = IsYen;
        SpecifiedCommercialObj.IsActive = IsYen;
        if (!IsYen)
            FaqObj.Box!.AnchoredPosition = FAQ_POS_EN;

        // The password notice stands on the panel's foot, so its place is also the room that it takes.
        float unused = reply.HasPassword ? PasswordObj.Box!.AnchoredPosition.Y : 0;
        PanelBlueObj.Box!.Height = reply.Packs.Count * interval + initHeight + PANEL_ADD - unused + ShopLayout.Extras(reply);
        ContentObj.Box!.Size = new Vector2(ShopLayout.Width, ShopLayout.ContentHeight(reply, IsYen));
        if (reply.HasUpperOffer)
            Lift(CrystalPackObj, -ShopLayout.UpperOffer);
        if (reply.HasLowerOffer)
            Lift(PasswordObj, ShopLayout.LowerOffer);
        if (reply.IsCampaign)
            SetCrystalUpCp();
    }

    void SetCrystalUpCp()
    {
        Lift(CrystalPackObj.Find("Character")!, -ShopLayout.CampaignPacksDrop);
        Lift(PasswordObj, -ShopLayout.CampaignPasswordDrop);
    }

    static void Lift(SceneObject item, float way) => item.Box!.AnchoredPosition += new Vector2(0, way);
}
