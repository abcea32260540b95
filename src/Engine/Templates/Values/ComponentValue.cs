namespace Orvo.Engine;

using System.Collections;
using System.Reflection;

sealed class ComponentValue(ComponentPlan component) : PlannedValue
{
    public ComponentPlan Component => component;

    public override object For(CopyParts parts) => parts.Components[component.Index];
}
