namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>A container or a recovery point. It is seen on hidden cells too.</summary>
sealed class GOItem : MapItem
{
    public ItemType ItemTypeParams { get; private set; }

    public override Dictionary<string, object?> Facts => new(base.Facts) { ["type"] = ItemTypeParams.ToString() };

    GOManager Mode => (GOManager)mapManager;

    public void Initialize(GOManager manager, Point cell, ItemType type, Picture? picture)
    {
        Initialize(manager, cell, picture);
        ItemTypeParams = type;
        Show();
    }

    /// <summary>Shows an item that a script has brought. Sparks draw the eye to it.</summary>
    public IEnumerator<Wait> Arrive()
    {
        if (!IsShown)
            yield break;
        Burst(Mode.Map, point);
        yield return Wait.All(WaitAnimation(animator, "Show"));
    }

    public override void EncountPlayer()
    {
        base.EncountPlayer();
        Mode.GOItemManager.Remove(this);
        Mode.GOUiManager.GetItem();
        if (ItemTypeParams == ItemType.RecoverPoint)
            Mode.GOPlayer.RecoverHp(Mode.GOParams.RecoverHpNum);
        else if (ItemTypeParams == ItemType.HpUpContainer)
            Mode.GOPlayer.ExceedHp(Mode.GOParams.MaxUpHpNum);
    }
}
