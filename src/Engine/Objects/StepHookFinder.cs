namespace Orvo.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Finds out once for each type of component which hooks it overrides.</summary>
static class StepHookFinder
{
    static readonly ConcurrentDictionary<Type, StepHooks> Known = new();

    public static StepHooks Of(Type type) => Known.GetOrAdd(type, static type =>
        Has(type, nameof(Component.OnStart), StepHooks.Start)
        | Has(type, nameof(Component.OnUpdate), StepHooks.Update)
        | Has(type, nameof(Component.OnAnimate), StepHooks.Animate)
        | Has(type, nameof(Component.OnLateUpdate), StepHooks.LateUpdate));

    static StepHooks Has(Type type, string name, StepHooks hook)
    {
        var method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, []);
        return method!.DeclaringType == typeof(Component) ? StepHooks.None : hook;
    }
}
