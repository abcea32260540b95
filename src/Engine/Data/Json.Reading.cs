/*
 * Converts between JSON text and the plain object tree that a Json wraps. Reading walks the tokens
 * of a Utf8JsonReader recursively and reports malformed text as a FormatException, which TryRead
 * turns into false. Writing walks the tree in the same way, and also accepts int, float and nested
 * Json values, which reading doesn't produce. Whole numbers and other numbers stay apart in both
 * directions: the first are long, the second double and written with a point or an exponent.
 */
namespace Orvo.Engine;

using System.Globalization;
using System.Text;
using System.Text.Json;

/// <summary>Reads JSON texts and writes them.</summary>
public readonly partial struct Json
{
    /// <summary>
    /// The depth also bounds the recursion of ReadValue. Deeper nesting ends as a FormatException.
    /// </summary>
    static readonly JsonReaderOptions Reading = new() { MaxDepth = 200 };
    static readonly JsonWriterOptions Writing = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <exception cref="FormatException">It is no JSON, begins with a byte-order mark, or has a number that is too large.</exception>
    public static Json Read(string text)
    {
        try
        {
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text), Reading);
            reader.Read();
            object? value = ReadValue(ref reader);
            // ReadValue stops on the last token of the value, so this call examines the rest of
            // the text. Only whitespace may follow.
            if (reader.Read())
                throw new FormatException("There is more after the end.");
            return new Json(value);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw new FormatException(e.Message, e);
        }
    }

    /// <returns>Whether it could be read; else <paramref name="json"/> is empty.</returns>
    public static bool TryRead(string text, out Json json)
    {
        try
        {
            json = Read(text);
            return true;
        }
        catch (FormatException)
        {
            json = default;
            return false;
        }
    }

    /// <param name="value">A tree of dictionaries with text keys, lists, texts, numbers, true, false and null.</param>
    public static string Write(object? value)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream, Writing))
            WriteValue(writer, value);
        // The writer has to be disposed before this, as it holds back output until then. The
        // buffer can be longer than what was written, hence the explicit length.
        return Encoding.UTF8.GetString(stream.GetBuffer(), 0, (int)stream.Length);
    }

    /// <summary>Turns 0.8 into 0.8, where a cast would make it 0.800000011920929.</summary>
    internal static double Widen(float number) => double.Parse(number.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    /// <summary>
    /// Expects the reader on the first token of a value and leaves it on the last. The reader is a
    /// struct, so without ref the caller wouldn't move on.
    /// </summary>
    static object? ReadValue(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var members = new OrderedDictionary<string, object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string key = reader.GetString()!;
                    reader.Read();
                    // A repeated key overwrites the value but keeps its first place:
                    // {"a":1,"b":2,"a":3} gives a = 3, then b = 2.
                    members[key] = ReadValue(ref reader);
                }

                return members;

            case JsonTokenType.StartArray:
                var items = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    items.Add(ReadValue(ref reader));
                return items;

            case JsonTokenType.String: return reader.GetString();
            // Takes 5, but neither 5.0 nor 1e3, nor what exceeds a long; those become double
            // below.
            case JsonTokenType.Number when reader.TryGetInt64(out long whole): return whole;
            case JsonTokenType.Number:
                double number = reader.GetDouble();
                return double.IsFinite(number) ? number : throw new FormatException("A number is too large.");
            case JsonTokenType.True: return true;
            case JsonTokenType.False: return false;
            default: return null;
        }
    }

    static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case Json json: WriteValue(writer, json.Value); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case int number: writer.WriteNumberValue(number); break;
            case long number: writer.WriteNumberValue(number); break;
            case float number: WriteNumber(writer, Widen(number)); break;
            case double number: WriteNumber(writer, number); break;
            // The order of cases matters: a string and a dictionary are enumerable too, and would
            // be written as lists if the last case came first. A dictionary with another type of
            // value, such as int, isn't matched here, and its pairs end in the exception.
            case IEnumerable<KeyValuePair<string, object?>> members:
                writer.WriteStartObject();
                foreach (var (key, member) in members)
                {
                    writer.WritePropertyName(key);
                    WriteValue(writer, member);
                }

                writer.WriteEndObject();
                break;
            case System.Collections.IEnumerable items:
                writer.WriteStartArray();
                foreach (object? item in items)
                    WriteValue(writer, item);
                writer.WriteEndArray();
                break;
            default: throw new ArgumentException($"JSON has no {value.GetType().Name}.");
        }
    }

    /// <summary>Writes 2 as 2.0, so that it is no whole number either when it is read again.</summary>
    static void WriteNumber(Utf8JsonWriter writer, double number)
    {
        // WriteNumberValue would write 2.0 as 2, which ReadValue turns into a long. From 1e15 on
        // it writes an exponent, which is read as double anyway. NaN and the infinities also go
        // there, and it throws for them.
        if (number == Math.Floor(number) && Math.Abs(number) < 1e15)
            writer.WriteRawValue(number.ToString("0.0", CultureInfo.InvariantCulture));
        else
            writer.WriteNumberValue(number);
    }
}
