/*
 * Fills a single list from the server's reply. ShopPage.Load calls Show once, when the reply has
 * been read and the purchase dialogs are made. Show copies a panel for each pack into the list
 * through AddPack, writes the texts, and switches off the entries that don't apply. Only the order
 * of the entries is set here, no position or height.
 */
namespace Orvo.Shop;

/// <summary>The crystal shop as a list that arranges itself, with an important notice and without offers or campaign.</summary>
public sealed class ShopList : ShopPage
{
    public SceneObject content = null!, m_crystalPackObj = null!, m_attentionTitleObj = null!, m_attentionTextObj = null!;
    public SceneObject servicesObj = null!, servicesBorderObj = null!, commercialObj = null!, commercialBorderObj = null!, passwordObj = null!;
    public Text title = null!, termsTitle = null!, historyTitle = null!, crystalNum = null!, description = null!, crystalPackLabel = null!;
    public Text m_attentionTitle = null!, m_attentionText = null!, services = null!, commercial = null!, faq = null!, back = null!;
    public Text passwordTitle = null!, passwordDetail = null!, passwordDetailMore = null!, passwordCreate = null!, passwordRegister = null!;

    /// <summary>
    /// Load takes the spinner away right after Show, and the pictures come in while the list is
    /// already in use.
    /// </summary>
    private protected override bool WaitsForPictures => false;

    private protected override void Show(ShopReply reply)
    {
        content.IsActive = true;
        // Puts each pack behind the heading, in the reply's order: with the heading at index 4,
        // packs 0, 1 and 2 go to 5, 6 and 7.
        for (int i = 0; i < reply.Packs.Count; i++)
            AddPack("Prefab/Shop/ShopCharacter", content, reply, i).Index = m_crystalPackObj.Index + 1 + i;

        title.text = reply["Shop_Label"];
        termsTitle.text = reply["Terms_Of_Use_Label"];
        historyTitle.text = reply["Purchase_History_Label"];
        crystalNum.text = reply.Balance;
        description.text = reply.PriceNotice;
        crystalPackLabel.text = reply["Title_Sub_Crystal_Packs_Label"];
        m_crystalPackObj.IsActive = reply.IsShopEnabled;

        m_attentionTitle.text = reply["Crystal_Attention_Title"];
        // A text that was not sent reads as empty, and so hides its entry too.
        m_attentionTitleObj.IsActive = m_attentionTitle.text.Length > 0;
        m_attentionText.text = reply["Crystal_Attention_Info"];
        m_attentionTextObj.IsActive = m_attentionText.text.Length > 0;

        services.text = reply["PaymentServices"];
        commercial.text = reply["SpecifiedCommercial"];
        foreach (var notice in new[] { servicesObj, servicesBorderObj, commercialObj, commercialBorderObj })
            notice.IsActive = IsYen;
        faq.text = reply["Faq"];
        back.text = reply["Back_Button_Label"];

        // HasPassword is false only for "0", so a missing value hides the notice as well.
        passwordObj.IsActive = !reply.HasPassword;
        passwordTitle.text = reply["Register_Password"];
        passwordDetail.text = reply["Info_Create_Password1"];
        passwordDetailMore.text = reply["Info_Create_Password2"];
        passwordCreate.text = reply["Password_Txt_Not_Created"];
        passwordRegister.text = reply["Register_Button_Label"];
    }
}
