namespace Orvo.Shop;

using System.Numerics;
using Orvo.Engine;

/// <summary>The crystal shop: a page of fixed heights, with room for offers of free crystals and for a campaign.</summary>
public sealed class ShopParser : ShopPage
{
    /// <summary>Where the link to the FAQ stands when the legal notices are not there.</summary>
    static readonly Vector2 FAQ_POS_EN = new(135, -22);

    public SceneObject ContentObj = null!, PanelBlueObj = null!, CrystalPackObj = null!, PasswordObj = null!;
    public SceneObject PaymentServicesObj = null!, SpecifiedCommercialObj = null!, FaqObj = null!;
    public SceneObject FreeCrystalUpperObj = null!, FreeCrystalLowerObj = null!;

    /// <summary>The panel's height without packs, what each pack adds, and what a scene wants on top of that.</summary>
    public float initHeight = 315, interval = 148.9f, PANEL_ADD;

    private protected override bool WaitsForPictures => true;

    /// <summary>The offers have no page yet.</summary>
    [Callable]
    public void NoteOffer(string place) => World.Log.Note("shop", $"Free Crystal {place}");

    private protected override void Show(ShopReply reply)
    {
        ContentObj.IsActive = true;
        characterInstantiate(reply);
        Write(ContentObj, "Title/Label", reply["Shop_Label"]);
        Write(ContentObj, "TermsOfUse/Body/Text", reply["Terms_Of_Use_Label"]);
        Write(ContentObj, "PurchaseHistory/Body/Text", reply["Purchase_History_Label"]);
        Write(ContentObj, "Text_Crystal_Num", reply.Balance);
        Write(ContentObj, "Text_Earn_More_Crystals", reply.PriceNotice);
        Write(ContentObj, "Back/Text", reply["Back_Button_Label"]);
        Write(CrystalPackObj, "Label", reply["Title_Sub_Crystal_Packs_Label"]);
        Write(PaymentServicesObj, "Text", reply["PaymentServices"]);
        Write(SpecifiedCommercialObj, "Text", reply["SpecifiedCommercial"]);
        Write(FaqObj, "Text", reply["Faq"]);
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
        Write(PasswordObj, "Text_Register_Password", reply["Register_Password"]);
        Write(PasswordObj, "Text_Info1", reply["Info_Create_Password1"]);
        Write(PasswordObj, "Text_Info2", reply["Info_Create_Password2"]);
        Write(PasswordObj, "Text_Create_Password", reply["Password_Txt_Not_Created"]);
        Write(PasswordObj, "PasswordRegister/Body/Text", reply["Register_Button_Label"]);
    }

    static void SetFreeCrystal(SceneObject panel, bool isOn, ShopReply reply)
    {
        panel.IsActive = isOn;
        Write(panel, "Title/Label", reply["free_crystal_title"]);
        Write(panel, "Text", reply["free_crystal_explain_text"]);
        Write(panel, "Button/Body/Text", reply["free_crystal_button_text"]);
    }

    void Arrange(ShopReply reply)
    {
        PaymentServicesObj.IsActive = SpecifiedCommercialObj.IsActive = IsYen;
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

    static void Write(SceneObject parent, string path, string text) => parent.Find<Text>(path)!.text = text;
}
