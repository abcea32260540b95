namespace Orvo.Editors;

/// <summary>Shows the picture of a card once it has arrived. It asks for it only while it is in view, and only for the card that it shows now.</summary>
sealed class CardPicture : Component
{
    [At("Picture")]
    public Image CardImage = null!;

    [At("Spinner")]
    public SceneObject? SpinnerObj;

    CardPictures _pictures = null!;
    Picture? _placeholder;
    DeckEditCard? _card;
    bool _isWaiting;

    public void SetCardImage(DeckEditCard card)
    {
        if (card == _card)
            return;
        _card = card;
        _placeholder ??= CardImage.sprite;
        _pictures ??= Object.Above<CardPictures>()!;
        _pictures.ForgetFailure(card);
        Ask();
    }

    protected override void OnUpdate()
    {
        if (_isWaiting)
            Ask();
    }

    void Ask()
    {
        var picture = _pictures.LoadImage(_card!);
        _isWaiting = picture == null;
        CardImage.sprite = picture ?? _placeholder;
        SpinnerObj?.IsActive = _isWaiting;
    }
}
