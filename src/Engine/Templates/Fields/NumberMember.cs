/*
 * Compiles a getter and a setter for a float, int or bool member, both passing the value as a
 * float, so that no use needs boxing or reflection. Find builds the pair at the first request and
 * caches it by type and name, along with null for members of other types.
 */
namespace Orvo.Engine;

using System.Collections.Concurrent;
using System.Linq.Expressions;

/// <summary>A number or a bool of a component, to be changed at every step without making garbage.</summary>
sealed class NumberMember
{
    static readonly ConcurrentDictionary<(Type Type, string Name), NumberMember?> Known = new();

    NumberMember(Type type, TemplateMember member)
    {
        var target = Expression.Parameter(typeof(Component));
        var number = Expression.Parameter(typeof(float));
        // The cast makes both delegates throw for a component that isn't of this type.
        var access = Expression.PropertyOrField(Expression.Convert(target, type), member.Name);
        bool isBool = member.Type == typeof(bool);
        // A bool is true only above 0.5. An int loses its fraction towards zero: 2.9 becomes 2.
        Expression written = isBool ? Expression.GreaterThan(number, Expression.Constant(0.5f)) : Expression.Convert(number, member.Type);
        Expression read = isBool
            ? Expression.Condition(access, Expression.Constant(1f), Expression.Constant(0f))
            : Expression.Convert(access, typeof(float));
        Set = Expression.Lambda<Action<Component, float>>(Expression.Assign(access, written), target, number).Compile();
        Get = Expression.Lambda<Func<Component, float>>(read, target).Compile();
    }

    public Action<Component, float> Set { get; }

    public Func<Component, float> Get { get; }

    public static bool Has(Type type, string name) =>
        TemplateType.Of(type).Find(name)?.Type is { } found && (found == typeof(float) || found == typeof(int) || found == typeof(bool));

    public static NumberMember? Find(Type type, string name) =>
        Known.GetOrAdd((type, name), static key => Has(key.Type, key.Name) ? new NumberMember(key.Type, TemplateType.Of(key.Type).Find(key.Name)!) : null);
}
