namespace Orvo.Engine;
/// <summary>The same for all copies.</summary>
sealed class FixedValue(object? value) : PlannedValue
{
    public override object? For(CopyParts parts) => value;
}
