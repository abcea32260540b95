namespace Orvo.MapBase;

/// <summary>What a button of a panel says and does.</summary>
/// <param name="Note">A few words beside the label, such as a price.</param>
/// <param name="IsCancel">It decides nothing, so the back key gives it, too.</param>
sealed record MapAnswer(string Label, Action Choose, string Note = "", bool IsCancel = false);
