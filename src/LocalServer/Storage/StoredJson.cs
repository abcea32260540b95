namespace Orvo.Server;

using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

/// <summary>
/// The form of stored data. It is read by reflection, since generated readers put null into an <c>init</c> property that an older file lacks.
/// </summary>
static class StoredJson
{
    /// <summary>
    /// The number of the form in which accounts and the guild are stored. The copies of the game that players have leave files with a higher one
    /// alone; else they would take what is new for damage, or drop it. To raise it too often does no harm.
    /// </summary>
    public const int Format = 1;

    internal static readonly JsonSerializerOptions Options = new()
    {
        WriteIndented = true,
        IgnoreReadOnlyProperties = true,
        RespectNullableAnnotations = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RefuseNullElements } },
        Converters = { new JsonStringEnumConverter() },
    };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, Options);

    /// <exception cref="LoadException">A newer version has written it.</exception>
    public static T? Read<T>(byte[] bytes)
    {
        if (IsNewer(bytes))
            throw LoadException.OfNewerVersion();
        return JsonSerializer.Deserialize<T>(bytes, Options);
    }

    /// <summary>Does the reflection ahead of time, so that the first sign-in need not wait for it.</summary>
    public static void WarmUp() => Read<Account>(Write(new Account { Id = "", Since = default }));

    /// <summary>Looks at nothing but the number, since all else may have another form. Files from before the first release have none.</summary>
    static bool IsNewer(byte[] bytes)
    {
        using var file = JsonDocument.Parse(bytes);
        return file.RootElement.TryGetProperty(nameof(Format), out var format)
            && !(int.TryParse(format.ToString(), CultureInfo.InvariantCulture, out int number) && number <= Format);
    }

    /// <summary>Refuses null in lists. The serializer does so for properties that cannot be null, but not for their elements.</summary>
    static void RefuseNullElements(JsonTypeInfo type)
    {
        var lists = type.Properties.Where(property => property.Set != null && HasNoNullElements(property)).ToArray();
        if (lists.Length == 0)
            return;
        var before = type.OnDeserialized;
        type.OnDeserialized = owner =>
        {
            foreach (var list in lists)
            {
                object? value = list.Get?.Invoke(owner);
                if (((value as IDictionary)?.Values ?? value as IEnumerable)?.Cast<object?>().Contains(null) == true)
                    throw new JsonException($"{list.Name} holds a null");
            }
            before?.Invoke(owner);
        };
    }

    /// <summary>Whether a property is a list or dictionary whose elements are declared never to be null.</summary>
    static bool HasNoNullElements(JsonPropertyInfo property)
    {
        if (property.AttributeProvider is not PropertyInfo member)
            return false;
        var list = new NullabilityInfoContext().Create(member);
        var element = list.ElementType ?? list.GenericTypeArguments.LastOrDefault();
        return element is { ReadState: NullabilityState.NotNull, Type.IsValueType: false };
    }
}
