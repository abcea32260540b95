namespace Orvo.Engine;
/// <summary>Gives a field the same value in all copies.</summary>
sealed class FixedValue(object? value) : PlannedValue
{
    public override object? For(CopyParts parts) => value;
}
