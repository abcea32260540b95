namespace Orvo.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>Finds types by the names that files give them: components, and records that are stored.</summary>
sealed class TypeNames
{
    static readonly ConcurrentDictionary<Assembly, ILookup<string, Type>> Known = new();

    readonly List<Assembly> _assemblies = [typeof(TypeNames).Assembly];

    public void Add(Assembly assembly)
    {
        if (!_assemblies.Contains(assembly))
            _assemblies.Add(assembly);
    }

    public Type Component(string name) => Find(name, "component", static type => type.IsSubclassOf(typeof(Component)));

    public Type Record(string name) => Find(name, "stored record", static type => !type.IsSubclassOf(typeof(Component)));

    Type Find(string name, string kind, Func<Type, bool> isMeant)
    {
        var found = _assemblies.SelectMany(assembly => Known.GetOrAdd(assembly, Read)[name[(name.LastIndexOf('.') + 1)..]])
            .Where(type => type.GetConstructor([]) != null && isMeant(type) && IsCalled(type, name)).ToList();

        // A class that only gives its base a second name doesn't compete with it.
        found.RemoveAll(type => type.BaseType!.Name == name);
        return found.Count switch
        {
            1 => found[0],
            0 => throw new TemplateException($"there is no {kind} '{name}'"),
            _ => throw new TemplateException($"'{name}' may be {string.Join(" or ", found.Select(static type => type.FullName))}"),
        };
    }

    /// <summary>Tells whether a type is meant by a name. The end of a namespace tells classes of one name apart: "RendererAction.SetTexture".</summary>
    static bool IsCalled(Type type, string name) => type.Name == name || $".{type.FullName}".EndsWith($".{name}", StringComparison.Ordinal);

    static ILookup<string, Type> Read(Assembly assembly) =>
        assembly.GetTypes().Where(static type => type is { IsClass: true, IsAbstract: false }).ToLookup(static type => type.Name);
}
