namespace Orvo.Server;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>
/// The form of stored data. It is read by reflection, since generated readers put null into an <c>init</c> property that an older file lacks.
/// </summary>
static class StoredJson
{
    static readonly JsonSerializerOptions Options = new()
    {
        WriteIndented = true,
        IgnoreReadOnlyProperties = true,
        Converters = { new JsonStringEnumConverter() },
    };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, Options);

    public static T? Read<T>(byte[] bytes) => JsonSerializer.Deserialize<T>(bytes, Options);

    /// <summary>Does the reflection ahead of time, so that the first sign-in need not wait for it.</summary>
    public static void WarmUp() => Read<Account>(Write(new Account { Id = "", Since = default }));
}
