namespace Orvo.WarshipCombat;

/// <summary>Two buttons for developers: one to the server's debug page, and one to the end of the turn.</summary>
public sealed class DebugButtons : BridgeView
{
    public Button ButtonDebugPage = null!, ButtonDebugNextTurn = null!;

    string _page = "", _nextTurn = "";

    /// <summary>Whether the buttons may show. In a release build only the gallery allows it.</summary>
    internal bool IsAllowed { get; set; }
#if DEBUG
        = true;
#endif

    internal void applyDebug(string? page, string? nextTurn)
    {
        if (!IsAllowed || page == null || nextTurn == null)
            return;
        _page = page;
        _nextTurn = nextTurn;
        Object.IsActive = true;
    }

    protected override void OnCreated()
    {
        ButtonDebugPage.onClick.Add(() => WarshipCombat.LeaveTo(_page));
        ButtonDebugNextTurn.onClick.Add(() => Screen.applyData($"{_nextTurn}&sec={Screen.nextTurnTime:G7}", RequestKind.Command));
    }
}
