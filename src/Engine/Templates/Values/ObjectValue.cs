namespace Orvo.Engine;
/// <summary>Gives a field an object of the same copy.</summary>
sealed class ObjectValue(ObjectPlan item) : PlannedValue
{
    public override object For(CopyParts parts) => parts.Objects[item.Index];
}
