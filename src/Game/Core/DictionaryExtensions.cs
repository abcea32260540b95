/*
 * Checks in a single lookup that a key is present and its value isn't null.
 */
namespace Orvo.Core;

public static class DictionaryExtensions
{
    public static bool ContainsKeyAndValueIsNotNull<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dictionary, TKey key) =>
        dictionary.TryGetValue(key, out var value) && value is not null;
}
