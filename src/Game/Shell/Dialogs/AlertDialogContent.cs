namespace Orvo.Apps;

/// <summary>The parts of an <see cref="AlertDialog"/>. It is the root of their template.</summary>
public sealed class AlertDialogContent : Component
{
    [At("Detail")]
    public Text detail = null!;

    /// <summary>The layout with the answers side by side.</summary>
    [At("Buttons")]
    public Row row = null!;

    /// <summary>The layout with the answers one below the other.</summary>
    [At("Buttons")]
    public Column column = null!;

    [At("Buttons/ButtonPositive")]
    public AlertDialogButton positive = null!;

    [At("Buttons/ButtonNeutral")]
    public AlertDialogButton neutral = null!;

    [At("Buttons/ButtonNegative")]
    public AlertDialogButton negative = null!;
}
