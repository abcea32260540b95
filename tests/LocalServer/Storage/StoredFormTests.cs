namespace Orvo.Server.Tests;

using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization.Metadata;

public class StoredFormTests
{
    /// <summary>The sums of what accounts and the guild have stored under each number, from 1.</summary>
    static readonly string[] Forms = ["8EEF4D19"];

    /// <summary>Whoever changes what is stored will hardly think of the copies that players already have.</summary>
    [Fact]
    public void ANewFormHasANewNumber()
    {
        string form = FormOf(typeof(Account)) + FormOf(typeof(GuildState));
        string sum = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(form)))[..8];
        bool isKnown = sum == Forms[^1];
        Assert.True(isKnown && StoredJson.Format == Forms.Length, $"""
            What accounts or the guild store has changed. The copies of the game that players have would take such files for damaged, or lose what is new.
            So let StoredJson.Format be {(isKnown ? Forms.Length : Forms.Length + 1)}, and let StoredFormTests.Forms end with "{sum}" as one more.
            """);
    }

    /// <summary>Writes down all that matters to those who read the JSON: names, kinds of values, members of enums, and where null may stand.</summary>
    static string FormOf(Type type)
    {
        var info = StoredJson.Options.GetTypeInfo(Nullable.GetUnderlyingType(type) ?? type);
        return info.Kind switch
        {
            JsonTypeInfoKind.Object => $"{{{string.Join(", ", info.Properties.Where(property => property.Set != null).Select(Describe).Order(StringComparer.Ordinal))}}}",
            JsonTypeInfoKind.Enumerable => $"[{FormOf(info.ElementType!)}]",
            JsonTypeInfoKind.Dictionary => $"[{FormOf(info.KeyType!)}: {FormOf(info.ElementType!)}]",
            _ => info.Type.IsEnum ? string.Join('|', Enum.GetNames(info.Type).Order(StringComparer.Ordinal)) : info.Type.Name,
        };

        static string Describe(JsonPropertyInfo property) => $"{property.Name}{(property.IsSetNullable ? "?" : "")}: {FormOf(property.PropertyType)}";
    }
}
