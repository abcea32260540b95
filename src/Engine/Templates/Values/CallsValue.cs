/*
 * Binds its calls to the event list that the target already holds, and makes a list only if there
 * is none; For gives null, as the work is done in Put.
 */
namespace Orvo.Engine;

using System.Reflection;

/// <summary>Adds calls to an event, which belongs to the component itself.</summary>
sealed class CallsValue(List<CallsValue.Call> calls) : PlannedValue
{
    public IReadOnlyList<Call> Calls => calls;

    public override object? For(CopyParts parts) => null;

    public override void Put(object target, TemplateMember member, CopyParts parts)
    {
        if (member.Get(target) is not EventList list)
            member.Set(target, list = (EventList)Activator.CreateInstance(member.Type)!);
        // Adds to what is bound already, with target and argument resolved for these parts.
        foreach (var call in calls)
            list.Bound.Add(new BoundCall((Component)call.Target.For(parts)!, call.Method, call.Argument?.For(parts)) { IsOn = call.IsOn });
    }

    public readonly record struct Call(PlannedValue Target, MethodInfo Method, PlannedValue? Argument, bool IsOn = true);
}
