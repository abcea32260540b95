namespace Orvo.Editors;

/// <summary>A line in the detail panel's table: a caption and a value.</summary>
sealed class ValueLine : Component
{
    [At("Value")]
    public Text Value = null!;
}
