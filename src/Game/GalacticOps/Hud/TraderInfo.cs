namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>The panel of a trader, with his picture and offer.</summary>
sealed class TraderInfo : MapPanel
{
    public Text TitleText = null!, Comment = null!;
    public Image Card = null!;
    public Button ButtonPositive = null!, ButtonNegative = null!;

    public void Show(MapValues page, Picture? picture, MapAnswer accept, MapAnswer decline)
    {
        TitleText.text = page.Quoted("trader_header_text") ?? "";
        Comment.text = page.Quoted("trader_comment") ?? "";
        Card.sprite = picture ?? Card.sprite;
        Bind(ButtonPositive, accept);
        Bind(ButtonNegative, decline);
        Open();
    }
}
