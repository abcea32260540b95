namespace Orvo.Engine;
/// <summary>Gives a field a component of the same copy.</summary>
sealed class ComponentValue(ComponentPlan component) : PlannedValue
{
    public ComponentPlan Component => component;

    public override object For(CopyParts parts) => parts.Components[component.Index];
}
