namespace Orvo.Map;

/// <summary>The portrait of one who is wanted. It is crossed out when he has been caught.</summary>
sealed class WantedTarget : Component
{
    public Image Card = null!;

    /// <summary>The mark of one who has been caught.</summary>
    public SceneObject Wanted = null!;

    public void Show(Picture? picture)
    {
        Card.sprite = picture;
        Card.Object.IsActive = picture != null;
    }
}
