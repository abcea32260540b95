namespace Orvo.Map;

using Orvo.Engine;
using Orvo.MapBase;
using ButtonType = QuestMapPopupEvent.ButtonType;

/// <summary>A window whose rows and buttons the page composes. Each button closes it or leaves the map.</summary>
sealed class PopupPanel : MapPanel
{
    /// <summary>Longer contents scroll.</summary>
    const float MostHeight = 260;

    public Text Title = null!;
    public Scroll Rows = null!;
    public Button PositiveButton = null!, NegativeButton = null!;
    public Template textRow = null!, imageRow = null!;

    SceneObject Content => Rows.Object.Find("Content")!;

    public void Show(QuestMapManager manager, QuestMapPopupEvent popup)
    {
        var (page, network) = (manager.MapParams.VariableDic, manager.MapNetworkManager);
        MapSoundManager.Play("se_gacha_letter_hr", "se_sys_window_opn");
        Title.Set(page.Text(Key("title")));
        MapAnswer.Bind(PositiveButton, Answer("positive", network.CallbackPopupPositive));
        MapAnswer.Bind(NegativeButton, page.GetKey(Key("negative_button_active")) ? Answer("negative", network.CallbackPopupNegative) : null);
        Open();
        Fill(manager, popup);

        string Key(string field) => $"popup_dialog_{field}{popup.Index}";

        MapAnswer Answer(string side, Action jump) =>
            new(page.Text(Key(side + "_button_label")) ?? "", () => Press((ButtonType?)page.Int(Key(side + "_button_type")), jump));

        void Press(ButtonType? type, Action jump)
        {
            MapSoundManager.PlayAccept();
            Interactable = false;
            if (type == ButtonType.Jump)
            {
                jump();
                return;
            }

            Close();
            if (type is not (null or ButtonType.None))
                World.Log.Warning($"The popup on {popup.point} has a button of the unknown type {type}.");
            else if (type == ButtonType.None && popup.IsNeedCommunicationAfter)
                network.CallbackStatus();
        }
    }

    void Fill(QuestMapManager manager, QuestMapPopupEvent popup)
    {
        var page = manager.MapParams.VariableDic;
        Content.DestroyChildren();
        for (int row = 0; page.Text($"popup_dialog_text{popup.Index}[{row}]") is { } text; row++)
            textRow.Copy(Content).Get<Text>()!.Set(text);
        foreach (var (row, key) in popup.DialogImageKeys.Index())
            AddPicture(manager.Pictures.GetTexture(key), page.Int($"popup_dialog_image_sibling{popup.Index}[{row}]"));

        Rows.Object.Box!.Height = Math.Min(MostHeight, Content.Get<Column>()!.PreferredHeight(Rows.Object.Box.Width));
        Content.Box!.AnchoredPosition = Content.Box.AnchoredPosition with { Y = 0 };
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
