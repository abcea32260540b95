/*
 * Describes a field's value before the copy exists. TemplatePlan first makes all objects and
 * components of a copy, then calls Put for each setting, which by default stores what For gives.
 * Values that refer to other parts hold a plan and use its Index to find the counterpart in
 * CopyParts. Lists, records and calls are built from further planned values.
 */
namespace Orvo.Engine;

using System.Collections;
using System.Reflection;

/// <summary>What a field gets in each copy.</summary>
abstract class PlannedValue
{
    public abstract object? For(CopyParts parts);

    /// <summary>
    /// Overridden where storing one value isn't enough: a text may be followed, calls are added,
    /// and a page text may leave the field alone.
    /// </summary>
    public virtual void Put(object target, TemplateMember member, CopyParts parts) => member.Set(target, For(parts));
}

/// <summary>The same for all copies.</summary>
sealed class FixedValue(object? value) : PlannedValue
{
    public override object? For(CopyParts parts) => value;
}

/// <summary>Looked up at each copy: the language may have changed.</summary>
sealed class TextValue(Func<string> text) : PlannedValue
{
    public override object For(CopyParts parts) => text();

    public override void Put(object target, TemplateMember member, CopyParts parts)
    {
        // A label gets the function itself, not its present result. Other fields get the text as
        // it is at the moment of copying.
        if (target is Text label && member.Name == nameof(Text.text))
            label.Follow(text);
        else
            base.Put(target, member, parts);
    }
}

/// <summary>Replaces the written text when the page has sent one.</summary>
sealed class PageTextValue(string name, TemplateTexts texts) : PlannedValue
{
    /// <summary>
    /// Null when the name is empty, when nobody provides page texts, or when the page has none by
    /// this name.
    /// </summary>
    public override string? For(CopyParts parts) => name.Length > 0 ? texts.OfPage?.Invoke(name) : null;

    public override void Put(object target, TemplateMember member, CopyParts parts)
    {
        // Null keeps what the field has, so the written text must be set before this. An empty
        // text from the page does replace it.
        if (For(parts) is { } text)
            member.Set(target, text);
    }
}

sealed class ObjectValue(ObjectPlan item) : PlannedValue
{
    public override object For(CopyParts parts) => parts.Objects[item.Index];
}

sealed class ComponentValue(ComponentPlan component) : PlannedValue
{
    public ComponentPlan Component => component;

    public override object For(CopyParts parts) => parts.Components[component.Index];
}

sealed class ListValue(Type type, Type itemType, List<PlannedValue> items) : PlannedValue
{
    public override object For(CopyParts parts)
    {
        // An array needs its length at once and is filled by index. Other lists start empty, where
        // an index would throw, and grow by Add.
        var list = type.IsArray ? Array.CreateInstance(itemType, items.Count) : (IList)Activator.CreateInstance(type)!;
        for (int i = 0; i < items.Count; i++)
        {
            if (type.IsArray)
                list[i] = items[i].For(parts);
            else
                list.Add(items[i].For(parts));
        }

        return list;
    }
}

/// <summary>A plain record inside a component, or a stored one: each copy has its own.</summary>
sealed class RecordValue(TemplateType type, List<Setting> settings) : PlannedValue
{
    public TemplateType Type => type;

    public override object For(CopyParts parts)
    {
        object record = type.Create();
        // Put rather than Set, so that events and followed texts work inside records, too.
        foreach (var (member, value) in settings)
            value.Put(record, member, parts);
        return record;
    }
}

/// <summary>The calls of an event. The event itself belongs to the component.</summary>
sealed class CallsValue(List<CallsValue.Call> calls) : PlannedValue
{
    public IReadOnlyList<Call> Calls => calls;

    /// <summary>
    /// There is no value to store; Put does the work. An event inside a list would therefore come
    /// out as null.
    /// </summary>
    public override object? For(CopyParts parts) => null;

    public override void Put(object target, TemplateMember member, CopyParts parts)
    {
        // An event list that the component made for itself stays, with the calls it already has.
        // One is made here if the field is empty.
        if (member.Get(target) is not EventList list)
            member.Set(target, list = (EventList)Activator.CreateInstance(member.Type)!);
        // The target is looked up in the parts, so a call to a component of the template reaches
        // the one in this copy. The target must yield a Component, or the cast throws.
        foreach (var call in calls)
            list.Bound.Add(new BoundCall((Component)call.Target.For(parts)!, call.Method, call.Argument?.For(parts)) { IsOn = call.IsOn });
    }

    public readonly record struct Call(PlannedValue Target, MethodInfo Method, PlannedValue? Argument, bool IsOn = true);
}
