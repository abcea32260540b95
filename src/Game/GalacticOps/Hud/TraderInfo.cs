namespace Orvo.GalacticOperations;

using Orvo.MapBase;

/// <summary>A trader's picture and offer. Its texts are the page's.</summary>
sealed class TraderInfo : MapPanel
{
    public Image Card = null!;
    public Button ButtonPositive = null!, ButtonNegative = null!;

    public void Show(Picture? picture, MapAnswer accept, MapAnswer decline)
    {
        Card.sprite = picture ?? Card.sprite;
        Bind(ButtonPositive, accept);
        Bind(ButtonNegative, decline);
        Open();
    }
}
