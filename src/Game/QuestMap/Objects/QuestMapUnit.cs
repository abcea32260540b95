namespace Orvo.Map;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>A card whose meeting is an event: an enemy, a boss, an ally, a cut-in or a popup.</summary>
abstract class QuestMapUnit : MapCard
{
    public bool IsAllyIcon { get; private set; }
    public bool IsBossIcon { get; private set; }
    public bool IsBountyBossIcon { get; private set; }
    public bool IsInvisibleIcon { get; private set; }

    /// <summary>Whether the server must hear at once that the card was met.</summary>
    public virtual bool IsNeedCommunicationBefore => false;

    protected QuestMapManager Quest => (QuestMapManager)mapManager;

    protected QuestMapUiManager Hud => Quest.QuestMapUiManager;

    /// <summary>Whether the card's icon may be seen; those of opponents only once they are searched for.</summary>
    protected virtual bool IsIconAllowed => true;

    /// <summary>The card's place: a little behind the middle, so that the player stands in front of it.</summary>
    protected override Vector3 positionOffset => new(0, 0, -5);

    public override void Show()
    {
        base.Show();
        ShowIcon();
    }

    public void ShowIcon()
    {
        if ((IsAllyIcon || IsBossIcon || IsBountyBossIcon) && !IsInvisibleIcon && IsShown && IsIconAllowed)
            RaiseIcon();
    }

    protected void Initialize(QuestMapManager manager, Point cell, MapObjectParams kind, int index)
    {
        Initialize(manager, cell, kind);
        Object.Name = kind.ToString();
        Index = index;
    }

    /// <summary>Chooses the icon. Of several the last one counts.</summary>
    protected void SetIcon(bool isAlly, bool isBoss, bool isBounty, bool isHidden)
    {
        IsAllyIcon = isAlly;
        IsBossIcon = isBoss;
        IsBountyBossIcon = isBounty;
        IsInvisibleIcon = isHidden;
        if (isAlly && MapObjectParamsData != MapObjectParams.Boss)
            LoadAllyIcon();
        if (isBoss)
            LoadBossIcon();
        if (isBounty)
            LoadBountyBossIcon();
    }

    protected void ShowIfOpen()
    {
        if (Piece.IsVisible)
            Show();
    }

    /// <summary>Makes the key of the card's picture, whose place in a table is one less than the card's index.</summary>
    protected string ImageKey(string table) => $"{table}[{Index - 1}]";
}
