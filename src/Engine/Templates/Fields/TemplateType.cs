namespace Orvo.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// The members of a type that files may set: public fields, and properties with a small first letter and a setter. They are found
/// once by reflection, then kept.
/// </summary>
sealed class TemplateType
{
    static readonly ConcurrentDictionary<Type, TemplateType> Known = new();

    readonly Dictionary<string, TemplateMember> _members = [];

    TemplateType(Type type)
    {
        Type = type;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (!field.IsInitOnly || field.FieldType.IsSubclassOf(typeof(EventList)))
                _members[field.Name] = new TemplateMember(field);
        }

        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
        {
            if (char.IsLower(property.Name[0]) && property is { CanRead: true, SetMethod.IsPublic: true })
                _members[property.Name] = new TemplateMember(property);
        }

        // What a new one leaves empty has to come from the file, unless it is marked with a question mark.
        object sample = CreateSample();
        var nullability = new NullabilityInfoContext();
        Open = [.. type.GetFields().Where(field => _members.ContainsKey(field.Name) && field.GetValue(sample) == null).Select(field => new OpenField(
            _members[field.Name],
            field.GetCustomAttribute<AtAttribute>()?.Path ?? field.Name,
            Nullable.GetUnderlyingType(field.FieldType) == null && nullability.Create(field).ReadState == NullabilityState.NotNull))];
    }

    public Type Type { get; }

    public string Name => Type.Name;

    public IReadOnlyCollection<TemplateMember> Members => _members.Values;

    /// <summary>The fields that have no value of their own.</summary>
    public IReadOnlyList<OpenField> Open { get; }

    public static TemplateType Of(Type type) => Known.GetOrAdd(type, static type => new TemplateType(type));

    public TemplateMember? Find(string name) => _members.GetValueOrDefault(name);

    public object Create() => Activator.CreateInstance(Type)!;

    object CreateSample()
    {
        try
        {
            return Create();
        }
        catch (TargetInvocationException e)
        {
            throw new TemplateException($"a {Name} can't be made: {e.InnerException?.Message}");
        }
    }

    /// <param name="ObjectName">The name of the object that fills the field when the file doesn't say.</param>
    public readonly record struct OpenField(TemplateMember Member, string ObjectName, bool MustBeSet);
}
