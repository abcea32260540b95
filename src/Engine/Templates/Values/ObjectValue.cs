namespace Orvo.Engine;

using System.Collections;
using System.Reflection;

sealed class ObjectValue(ObjectPlan item) : PlannedValue
{
    public override object For(CopyParts parts) => parts.Objects[item.Index];
}
