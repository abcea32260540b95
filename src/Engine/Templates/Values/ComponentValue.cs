namespace Orvo.Engine;
/// <summary>A component of the same copy.</summary>
sealed class ComponentValue(ComponentPlan component) : PlannedValue
{
    public ComponentPlan Component => component;

    public override object For(CopyParts parts) => parts.Components[component.Index];
}
