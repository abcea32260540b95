/*
 * Keeps one reader per type, a function that makes a value out of a written text. The constructor
 * enters the built-in ones, Add puts in more, and Find makes the rest on demand through Make: from
 * the inner type of a nullable, the names of an enum or a static Parse. Read is Find plus the
 * call, and IsRecord takes the lack of a reader as one sign of a record.
 */
namespace Orvo.Engine;

using System.Globalization;
using System.Reflection;

/// <summary>Turns written values into those of a type. A type that isn't listed here needs a static <c>Parse(string)</c>.</summary>
public sealed class ValueReaders
{
    /// <summary>
    /// A null entry means that the type was looked at and has no reader, so reflection isn't asked
    /// again.
    /// </summary>
    readonly Dictionary<Type, Func<string, object>?> _readers = [];

    internal ValueReaders()
    {
        Add(static text => text);
        Add(static text => text switch { "true" => true, "false" => false, _ => throw new TemplateException($"'{text}' is neither true nor false") });
        Add(Integer<int>);
        Add(Integer<long>);
        Add(Number);
        Add(static text => (double)Number(text));
        Add(static text => text switch { "true" => Fit.both, "false" => Fit.none, _ => (Fit)Word(typeof(Fit), text) });
        Add(Placing.Pair);
        Add(Placing.Space);
    }

    /// <summary>
    /// Replaces whatever stands under the type, also a null that an earlier Find left there.
    /// </summary>
    public void Add<T>(Func<string, T> reader) where T : notnull => _readers[typeof(T)] = text => reader(text);

    /// <summary>Finds the reader for a type. Null when its values can't be written as a text.</summary>
    internal Func<string, object>? Find(Type type)
    {
        if (!_readers.TryGetValue(type, out var reader))
            _readers[type] = reader = Make(type);
        return reader;
    }

    internal object Read(Type type, string text) => (Find(type) ?? throw new TemplateException($"a {type.Name} can't be written"))(text);

    /// <summary>Tells whether a type is a plain class with fields of its own, which files write as an element.</summary>
    internal bool IsRecord(Type type) => type is { IsClass: true, IsAbstract: false, IsGenericType: false, IsArray: false } && type.GetConstructor([]) != null
        && !type.IsAssignableTo(typeof(Entity)) && !type.IsSubclassOf(typeof(EventList)) && Find(type) == null;

    /// <summary>
    /// The invariant culture reads "1.5" alike on every machine. "NaN" and "Infinity" parse as
    /// floats, so IsFinite has to refuse them.
    /// </summary>
    internal static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
        ? number
        : throw new TemplateException($"'{text}' is no number");

    internal static float[] Numbers(string text, int least, int most)
    {
        // Empty parts reach Number and fail there: "1, 2" gives two numbers, "1,,2" an exception.
        float[] numbers = Array.ConvertAll(text.Split(','), static part => Number(part.Trim()));
        return numbers.Length >= least && numbers.Length <= most
            ? numbers
            : throw new TemplateException($"'{text}' should be {(least == most ? $"{least}" : $"{least} to {most}")} numbers");
    }

    static T Integer<T>(string text) where T : INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new TemplateException($"'{text}' is no whole number");

    /// <summary>
    /// Enum.TryParse would also take "7" or "-1", even if no name has that value, hence the demand
    /// for a letter at the start.
    /// </summary>
    static object Word(Type type, string text) => text.Length > 0 && char.IsLetter(text[0]) && Enum.TryParse(type, text, ignoreCase: true, out object? value)
        ? value
        : throw new TemplateException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");

    Func<string, object>? Make(Type type)
    {
        // A boxed int? is a boxed int, so the reader of the inner type serves both.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return Find(inner);
        if (type.IsEnum)
            return text => Word(type, text);

        var parse = type.GetMethod("Parse", BindingFlags.Static | BindingFlags.Public, [typeof(string)]);
        // Without DoNotWrapExceptions a FormatException from Parse would arrive inside a
        // TargetInvocationException and slip past callers that catch it by type.
        return parse?.ReturnType == type ? text => parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)! : null;
    }
}
