namespace Orvo.Quest;

using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

/// <summary>
/// Fills the <see cref="BoundAttribute">bound</see> properties of an object from a JSON object, in the order of its keys: setters
/// may depend on what came before. Unknown keys, nulls and values of the wrong kind are passed over.
/// </summary>
static class PropertyBinder
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, PropertyInfo>> Tables = [];

    /// <exception cref="FormatException">A value can't be converted. The keys before it are bound.</exception>
    public static void SetProperties(object target, Json values)
    {
        var table = Tables.GetOrAdd(target.GetType(), TableOf);
        foreach (var (key, value) in values.Members)
        {
            if (value.Exists && table.TryGetValue(key, out var property))
                Bind(target, property, value);
        }
    }

    static Dictionary<string, PropertyInfo> TableOf(Type type) => type.GetProperties()
        .Where(static property => Attribute.IsDefined(property, typeof(BoundAttribute)))
        .ToDictionary(static property => property.Name);

    static void Bind(object target, PropertyInfo property, Json value)
    {
        var type = property.PropertyType;
        if (type.IsPrimitive || type == typeof(string))
        {
            if (IsPlain(value))
                property.SetValue(target, Converted(value.Value!, type, property));
        }
        else if (type.IsArray)
        {
            if (value.IsList)
                BindArray(target, property, value);
        }
        else if (type.IsGenericType)
        {
            if (Collect(property, value) is { } collection)
                property.SetValue(target, collection);
        }
        else if (value.IsObject)
        {
            SetProperties(property.GetValue(target)!, value);
        }
        else if (value.Value is long or double or bool && !property.CanWrite)
        {
            throw new FormatException($"{property.Name} is a record, and can't be {value}");
        }
    }

    /// <summary>Fills an array of records. The setter makes as many as it is given places; they are filled up to the first entry that is no object.</summary>
    static void BindArray(object target, PropertyInfo property, Json entries)
    {
        property.SetValue(target, Array.CreateInstanceFromArrayType(property.PropertyType, entries.Count));
        object[] records = (object[])property.GetValue(target)!;
        for (int i = 0; i < records.Length && entries[i].IsObject; i++)
            SetProperties(records[i], entries[i]);
    }

    /// <returns>A new list or dictionary of the plain values; null when the value is of the other kind, or of neither.</returns>
    static object? Collect(PropertyInfo property, Json value)
    {
        var types = property.PropertyType.GenericTypeArguments;
        switch (Activator.CreateInstance(property.PropertyType))
        {
            case IDictionary dictionary when value.IsObject:
                foreach (var (key, entry) in value.Members.Where(static member => IsPlain(member.Value)))
                    dictionary[Converted(key, types[0], property)] = Converted(entry.Value!, types[1], property);
                return dictionary;
            case IList list when value.IsList:
                foreach (var entry in value.Items.Where(IsPlain))
                    list.Add(Converted(entry.Value!, types[0], property));
                return list;
            default:
                return null;
        }
    }

    static bool IsPlain(Json value) => value.Text != null;

    static object Converted(object value, Type type, PropertyInfo property)
    {
        try
        {
            object converted = Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
            return converted is float number && !float.IsFinite(number) ? throw new OverflowException() : converted;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new FormatException($"{property.Name} can't be {new Json(value)}", e);
        }
    }
}
