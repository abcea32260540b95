namespace Orvo.Engine;

using System.Collections;
using System.Reflection;

/// <summary>The same for all copies.</summary>
sealed class FixedValue(object? value) : PlannedValue
{
    public override object? For(CopyParts parts) => value;
}
