namespace Orvo.Editors;

/// <summary>A line in the detail panel's table: a caption and a value.</summary>
sealed class ValueLine : Component
{
    public Text Value = null!;
}
