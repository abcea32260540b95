namespace Orvo.Map;

using Orvo.MapBase;
using ButtonType = QuestMapPopupEvent.ButtonType;

/// <summary>A window whose rows and buttons the page composes. Each button closes it or leaves the map.</summary>
sealed class DialogInfo : MapPanel
{
    /// <summary>The greatest height of the rows. Longer ones scroll.</summary>
    const float MostHeight = 260;

    public Text TitleText = null!;
    public Scroll Rows = null!;
    public Button PositiveButton = null!, NegativeButton = null!;
    public Template textRow = null!, imageRow = null!;

    QuestMapManager _manager = null!;

    SceneObject Content => Rows.Object.Find("Content")!;

    MapValues Page => _manager.MapParams.VariableDic;

    public void Show(QuestMapManager manager, QuestMapPopupEvent popup)
    {
        _manager = manager;
        MapSoundManager.Play("se_gacha_letter_hr", "se_sys_window_opn");
        ResetDialogInfo();
        TitleText.Set(Page.Text($"popup_dialog_title{popup.Index}"));
        SetPopupButton(popup, PositiveButton, "positive", manager.MapNetworkManager.CallbackPopupPositive);
        if (Page.GetKey($"popup_dialog_negative_button_active{popup.Index}"))
            SetPopupButton(popup, NegativeButton, "negative", manager.MapNetworkManager.CallbackPopupNegative);
        Open();
        Fill(popup);
    }

    void ResetDialogInfo()
    {
        Content.DestroyChildren();
        Content.Box!.AnchoredPosition = Content.Box.AnchoredPosition with { Y = 0 };
        Bind(NegativeButton, null);
    }

    /// <param name="side">The part of the page's keys that tells the button: "positive" or "negative".</param>
    void SetPopupButton(QuestMapPopupEvent popup, Button button, string side, Action callbackJump)
    {
        string label = Page.Text($"popup_dialog_{side}_button_label{popup.Index}") ?? "";
        var type = (ButtonType?)Page.Int($"popup_dialog_{side}_button_type{popup.Index}");
        Bind(button, new MapAnswer(label, () => Press(popup, type, callbackJump), IsCancel: type != ButtonType.Jump));
    }

    void Press(QuestMapPopupEvent popup, ButtonType? type, Action callbackJump)
    {
        MapSoundManager.PlayAccept();
        Interactable = false;
        if (type == ButtonType.Jump)
        {
            callbackJump();
            return;
        }

        Close();
        if (type is not (null or ButtonType.None))
            World.Log.Warning($"The popup on {popup.point} has a button of the unknown type {type}.");
        else if (type == ButtonType.None && popup.IsNeedCommunicationAfter)
            _manager.MapNetworkManager.CallbackStatus();
    }

    void Fill(QuestMapPopupEvent popup)
    {
        for (int row = 0; Page.Text($"popup_dialog_text{popup.Index}[{row}]") is { } text; row++)
            textRow.Copy(Content).Get<Text>()!.Set(text);
        foreach (var (row, picture) in popup.DialogImageArray.Index())
            AddPicture(picture, Page.Int($"popup_dialog_image_sibling{popup.Index}[{row}]"));

        Rows.Object.Box!.Height = Math.Min(MostHeight, Content.Get<Column>()!.PreferredHeight(Rows.Object.Box.Width));
    }

    void AddPicture(Picture? picture, int? sibling)
    {
        var row = imageRow.Copy(Content);
        row.Index = Math.Clamp(sibling ?? row.Index, 0, Content.Children.Count - 1);
        if (picture == null)
            return;
        row.Get<Image>()!.sprite = picture;
        row.Box!.Height = Math.Min(row.Box.Height, row.Box.Width * picture.Size.Height / picture.Size.Width);
    }
}
