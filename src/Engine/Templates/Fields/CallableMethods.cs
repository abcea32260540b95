/*
 * Finds by reflection the instance methods that carry the Callable attribute and take at most one
 * parameter, and picks the one that fits the value at hand. Has and Find share a cache by type and
 * name, which keeps empty results too, so a missing name isn't searched for again.
 */
namespace Orvo.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Finds the methods that files may call.</summary>
static class CallableMethods
{
    static readonly ConcurrentDictionary<(Type Type, string Name), MethodInfo[]> Known = new();

    public static bool Has(Type type, string name) => Named(type, name).Length > 0;

    /// <param name="hasArgument">Whether the file gives a value.</param>
    /// <param name="own">The type of the event's own value, which is used when the file gives none.</param>
    public static MethodInfo Find(Type type, string name, bool hasArgument, Type? own)
    {
        var methods = Named(type, name);
        if (methods.Length == 0)
            throw new TemplateException($"{type.Name} has no callable '{name}'");
        // A given value is matched to a method with a parameter, whatever its type. Without one,
        // the event's own value must be assignable: an int doesn't fit a float parameter, so a
        // method without parameters is tried next.
        return methods.FirstOrDefault(method => ParameterOf(method) is { } wanted && (hasArgument || own?.IsAssignableTo(wanted) == true))
            ?? methods.FirstOrDefault(method => ParameterOf(method) == null && !hasArgument)
            ?? throw new TemplateException($"'{name}' takes {(ParameterOf(methods[0]) is { } missing ? $"a value ({missing.Name})" : "no value")}");
    }

    public static Type? ParameterOf(MethodInfo method) => method.GetParameters().FirstOrDefault()?.ParameterType;

    static MethodInfo[] Named(Type type, string name) => Known.GetOrAdd((type, name), static key => [.. All(key.Type)
        .Where(method => method.Name == key.Name && method.GetParameters().Length < 2 && method.GetCustomAttribute<CallableAttribute>() != null)]);

    static IEnumerable<MethodInfo> All(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Climbs through the bases because reflection leaves out their private methods. The most
        // derived methods come first, and Find takes the first that fits.
        for (var level = type; level != null; level = level.BaseType)
        {
            foreach (var method in level.GetMethods(own))
                yield return method;
        }
    }
}
