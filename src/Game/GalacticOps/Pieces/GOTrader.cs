namespace Orvo.GalacticOperations;

using Orvo.MapBase;
using static Orvo.MapBase.MapUtil;

/// <summary>Somebody with an offer, who leaves whatever the answer is.</summary>
sealed class GOTrader : MapCard
{
    public bool IsMet { get; private set; }

    public void Initialize(GOManager manager, Point cell, int index, bool isDummy)
    {
        Initialize(manager, cell, MapObjectParams.Trader);
        Index = index;
        IsDummy = isDummy;
        LoadCardImage("trade_card_m");
        if (Piece.IsVisible)
            Show();
    }

    /// <summary>Does nothing: a trader who was placed in the dark stays unseen, and can be met all the same.</summary>
    public override void OnRevealed()
    {
    }

    public override void EncountPlayer()
    {
        var mode = (GOManager)mapManager;
        IsMet = true;
        mode.Restack(point);
        mode.GOUiManager.Panels.EncountTrader(this);
        Hide();
    }
}
