/*
 * Reads a CSS length by recursive descent. Sum calls Product, Product calls Single, and Single
 * calls Sum again for what stands in brackets, so products bind before sums. They share _at, the
 * place of the next character, and a null from one of them ends the reading. Nesting uses up the
 * stack, so Declaration.ParseAll turns away text that is too deep. What depends on the room
 * becomes a formula for Length.In to work out later.
 */
namespace Orvo.Pages;

using System.Globalization;

/// <summary>Reads lengths, with <c>calc</c>, <c>min</c>, <c>max</c> and <c>clamp</c>.</summary>
ref struct LengthParser(string text, in Units units)
{
    /// <summary>Beyond it sums would lose their last pixels, and soon be no numbers at all.</summary>
    const float Largest = 1e7f;

    /// <summary>
    /// A field, since members cannot use an "in" parameter of a primary constructor.
    /// </summary>
    readonly Units _units = units;
    int _at;

    public static Length? Parse(string text, in Units units)
    {
        // Most values are plain pixels.
        if (text.EndsWith("px", StringComparison.Ordinal)
            && float.TryParse(text.AsSpan(0, text.Length - 2), NumberStyles.Float, CultureInfo.InvariantCulture, out float pixels))
            return Limited(new Length(pixels * units.Zoom));
        var parser = new LengthParser(text, units);
        var term = parser.Sum();
        parser.SkipSpace();
        // Left-over text makes the whole invalid, and so does a number without a unit unless it is
        // 0: 12 gives null, 0 gives no pixels.
        return term is { } found && parser._at == text.Length && (found.HasUnit || found.Value.Pixels == 0) ? Limited(found.Value) : null;
    }

    /// <summary>
    /// NaN in Pixels is how Length marks auto, so a failed sum must not get through: calc(1px / 0)
    /// multiplies a share of 0 by infinity and ends as null.
    /// </summary>
    static Length? Limited(Length length) => float.IsNaN(length.Pixels + length.Share) ? null
        : length with { Pixels = Math.Clamp(length.Pixels, -Largest, Largest), Share = Math.Clamp(length.Share, -1000, 1000) };

    Term? Sum()
    {
        var sum = Product();
        while (sum != null)
        {
            SkipSpace();
            if (_at >= text.Length || text[_at] is not ('+' or '-'))
                break;
            float sign = text[_at++] == '+' ? 1 : -1;
            if (Product() is not { } next)
                return null;
            sum = new Term(Add(sum.Value.Value, next.Value, sign), sum.Value.HasUnit || next.HasUnit);
        }

        return sum;
    }

    Term? Product()
    {
        var product = Single();
        while (product is { } left)
        {
            SkipSpace();
            if (_at >= text.Length || text[_at] is not ('*' or '/'))
                break;
            bool divides = text[_at++] == '/';
            if (Single() is not { } right)
                return null;
            // A length may stand on either side of a multiplication: 2 * 3px is swapped, so that
            // 3px is scaled by 2 and keeps its unit.
            if (right.HasUnit)
                (left, right) = (right, left);
            float factor = divides ? 1 / right.Value.Pixels : right.Value.Pixels;
            product = new Term(Scale(left.Value, factor), left.HasUnit);
        }

        return product;
    }

    Term? Single()
    {
        SkipSpace();
        if (_at >= text.Length)
            return null;
        int start = _at;
        // A minus starts a name only before a letter, as in -webkit-calc; otherwise it is the sign
        // of a number.
        if (text[_at] == '(' || char.IsAsciiLetter(text[_at]) || text[_at] == '-' && _at + 1 < text.Length && char.IsAsciiLetter(text[_at + 1]))
        {
            int open = text.IndexOf('(', _at);
            if (open < 0)
                return null;
            string name = text[start..open].Trim().ToLowerInvariant();
            _at = open + 1;
            if (name is "env" or "constant") // distances to the edges of a phone's screen
            {
                // These count as 0 and a fallback is skipped. Find gives the length of the text if
                // no bracket closes, so Min keeps _at from running past it.
                _at = Math.Min(text.Length, CssText.Find(text, _at, ')') + 1);
                return new Term(new Length(0), true);
            }

            var values = new List<Term>();
            do
            {
                if (Sum() is not { } value)
                    return null;
                values.Add(value);
                SkipSpace();
            }
            while (_at < text.Length && text[_at++] == ',');
            // The loop has already taken the character after the last value, so this looks back at
            // it.
            return text[_at - 1] == ')' ? Combine(name, values) : null;
        }

        // An e before another letter is left to the unit: 2em is 2 and em, while 1e3px is 1000 and
        // px.
        while (_at < text.Length && (char.IsAsciiDigit(text[_at]) || text[_at] == '.' || text[_at] is '+' or '-' && _at == start
            || text[_at] is 'e' or 'E' && _at + 1 < text.Length && (char.IsAsciiDigit(text[_at + 1]) || text[_at + 1] is '-' or '+')))
            _at++;
        if (!float.TryParse(text.AsSpan(start, _at - start), NumberStyles.Float, CultureInfo.InvariantCulture, out float number))
            return null;
        int unit = _at;
        while (_at < text.Length && (char.IsAsciiLetter(text[_at]) || text[_at] == '%'))
            _at++;
        if (unit == _at)
            return new Term(new Length(number), false);
        // 0% becomes NoShare, whose formula keeps it relative although its share is 0.
        if (text[unit] == '%')
            return new Term(number == 0 ? Length.NoShare : new Length(0, number / 100), true);
        return _units.PixelsPer(text.AsSpan(unit, _at - unit)) is { } size ? new Term(new Length(number * size), true) : null;
    }

    static Term? Combine(string name, List<Term> values)
    {
        bool hasUnit = values.Exists(value => value.HasUnit);
        var lengths = values.ConvertAll(value => value.Value);
        switch (name)
        {
            case "" or "calc" or "-webkit-calc" when lengths.Count == 1:
                return values[0];
            case "min":
                return new Term(Join(lengths, all => all.Min()), hasUnit);
            case "max":
                return new Term(Join(lengths, all => all.Max()), hasUnit);
            // The lower bound wins: clamp(10px, 50%, 300px) is 200 in a room of 400, and 10 in a
            // room of 10.
            case "clamp" when lengths.Count == 3:
                return new Term(Join(lengths, all => Math.Max(all[0], Math.Min(all[1], all[2]))), hasUnit);
            default:
                return null;
        }
    }

    static Length Join(List<Length> values, Func<float[], float> combine)
    {
        float At(float room) => combine([.. values.Select(value => value.In(room))]);
        return values.Exists(value => value.IsRelative) ? new Length(0, 0, At) : new Length(At(0));
    }

    /// <summary>
    /// Pixels and shares add up apart: 100% - 20px is a share of 1 and -20 pixels, so 280 in a room
    /// of 300. A formula cannot be taken apart, so its sum is a formula as well.
    /// </summary>
    static Length Add(Length a, Length b, float sign) => a.Formula == null && b.Formula == null
        ? new Length(a.Pixels + sign * b.Pixels, a.Share + sign * b.Share)
        : new Length(0, 0, room => a.In(room) + sign * b.In(room));

    static Length Scale(Length a, float factor) => a.Formula is { } formula
        ? new Length(0, 0, room => factor * formula(room))
        : new Length(a.Pixels * factor, a.Share * factor);

    void SkipSpace()
    {
        while (_at < text.Length && char.IsWhiteSpace(text[_at]))
            _at++;
    }

    /// <summary>
    /// A plain number stands in Pixels too; HasUnit tells it from a length.
    /// </summary>
    readonly record struct Term(Length Value, bool HasUnit);
}
