namespace Orvo.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Which of the calls of every step a component answers: the others are never made.</summary>
[Flags]
enum StepHooks
{
    None = 0,
    Start = 1,
    Update = 2,
    Animate = 4,
    LateUpdate = 8,
}

static class StepHooksOf
{
    static readonly ConcurrentDictionary<Type, StepHooks> Known = new();

    public static StepHooks Type(Type type) => Known.GetOrAdd(type, static type =>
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
