namespace Orvo.MapBase;

/// <summary>An answer that a panel offers: what its button says and does.</summary>
/// <param name="Note">A few words beside the label, such as a price.</param>
/// <param name="IsCancel">Whether the answer decides nothing, so that the back key gives it, too.</param>
sealed record MapAnswer(string Label, Action Choose, string Note = "", bool IsCancel = false);
