/*
 * Walks a living object and its children twice. Add first makes a plan for each existing object
 * and component and remembers which plan belongs to which original. SettingsOf then reads the
 * fields, and ValueOf uses that memory to tell references within the tree from those that lead out
 * of it. The plans get their Index later, from TemplatePlan, and the values look it up at each
 * copy.
 */
namespace Orvo.Engine;

using System.Collections;

/// <summary>Makes a plan of an object as it is now. References within it will point into the copy, all others stay.</summary>
sealed class LivePlan(ValueReaders readers)
{
    readonly Dictionary<SceneObject, ObjectPlan> _objects = [];
    readonly Dictionary<Component, ComponentPlan> _components = [];

    public ObjectPlan Of(SceneObject source)
    {
        var root = Add(source, null);
        // Waits until the whole tree is known. A field that names a later sibling would otherwise
        // find no plan, and the copy would point at the original.
        foreach (var (component, plan) in _components)
            plan.Settings = SettingsOf(plan.Type, component);
        return root;
    }

    ObjectPlan Add(SceneObject source, ObjectPlan? parent)
    {
        // Name, tag, layer and active state are taken now, whereas Place holds on to the source
        // and runs at each copy.
        var plan = new ObjectPlan(source.Name, parent)
        {
            IsActive = source.IsActive,
            Tag = source.Tag,
            Layer = source.Layer,
            Place = item => item.PlaceLike(source),
        };
        _objects[source] = plan;
        parent?.Children.Add(plan);
        foreach (var component in source.Components)
        {
            // A component that is gone gets no plan, so a reference to it stays as it is.
            if (!component.Exists)
                continue;
            _components[component] = new ComponentPlan(TemplateType.Of(component.GetType()), plan);
            plan.Components.Add(_components[component]);
        }

        foreach (var child in source.Children)
        {
            if (child.Exists)
                Add(child, plan);
        }

        return plan;
    }

    /// <summary>Finds what the fields of a copy get. Calls come last, as with files: setting another field must not raise an event yet.</summary>
    List<Setting> SettingsOf(TemplateType type, object source) =>
        [.. type.Members.Select(member => new Setting(member, ValueOf(member.Get(source)))).OrderBy(static setting => setting.Value is CallsValue)];

    /// <summary>
    /// What no earlier case takes ends as a FixedValue, also null and objects outside the tree. A
    /// list of a component inside and one outside becomes a new list with the copy of the first and
    /// the second itself.
    /// </summary>
    PlannedValue ValueOf(object? value) => value switch
    {
        SceneObject item when _objects.TryGetValue(item, out var plan) => new ObjectValue(plan),
        Component component when _components.TryGetValue(component, out var plan) => new ComponentValue(plan),
        EventList list => new CallsValue(list.Bound.ConvertAll(call =>
            new CallsValue.Call(ValueOf(call.Target), call.Info, call.Argument == null ? null : ValueOf(call.Argument), call.IsOn))),
        IList list when TemplateMember.ItemTypeOf(list.GetType()) is { } itemType =>
            new ListValue(list.GetType(), itemType, [.. list.Cast<object?>().Select(ValueOf)]),
        { } record when readers.IsRecord(record.GetType()) => RecordOf(TemplateType.Of(record.GetType()), record),
        _ => new FixedValue(value),
    };

    /// <summary>
    /// Goes through SettingsOf again, so references and events inside a record are treated like
    /// those of a component, however deep they lie.
    /// </summary>
    RecordValue RecordOf(TemplateType type, object record) => new(type, SettingsOf(type, record));
}
