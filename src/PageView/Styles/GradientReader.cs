/*
 * Turns a gradient function into a Gradient, or null if it cannot. Read cuts the arguments at the
 * first that starts with a colour: before it stands the head, with direction, shape and centre,
 * and from there on the stops. Heads of the -webkit- form are brought to today's meaning on the
 * way, and ReadOldest handles -webkit-gradient, whose arguments go by position.
 */
namespace Orvo.Pages;

/// <summary>Reads gradients in today's form and in the two older ones that pages for phones still use.</summary>
static class GradientReader
{
    /// <summary>
    /// The name must be in lower case, as CssText.IsFunction gives it, since it is compared as it
    /// stands.
    /// </summary>
    public static Gradient? Read(StyleScope scope, string name, string inside)
    {
        var parts = CssText.Split(inside, ',');
        if (name == "-webkit-gradient")
            return ReadOldest(scope, parts);
        int firstStop = parts.FindIndex(part => scope.Color(CssText.Words(part)[0]) != null);
        if (firstStop < 0)
            return null;
        bool isQuirksMode = name.StartsWith("-webkit-", StringComparison.Ordinal);
        var head = CssText.Words(string.Join(' ', parts.Take(firstStop)));
        var stops = parts.Skip(firstStop).SelectMany(part => ReadStops(scope, part)).ToArray();
        var gradient = name.Replace("-webkit-", "").Replace("repeating-", "") switch
        {
            "linear-gradient" => Linear(head, stops, isQuirksMode),
            "radial-gradient" => Radial(scope, isQuirksMode ? TodaysHead(scope, parts[..firstStop]) : head, stops),
            "conic-gradient" => new Gradient(GradientShape.Conic, stops)
            {
                Angle = head is ["from", var angle, ..] ? CssAngles.Parse(angle) ?? 0 : 0,
                Center = CenterIn(scope, head),
            },
            _ => null,
        };
        return gradient == null ? null : gradient with { Repeats = name.Contains("repeating-", StringComparison.Ordinal) };
    }

    /// <param name="isQuirksMode">Whether sides say where the gradient comes from, and angles turn the other way from the right.</param>
    static Gradient Linear(List<string> head, GradientStop[] stops, bool isQuirksMode)
    {
        // Older names say where the colours start, so the sign is turned: top gives -1 * -1 = 1,
        // the same as today's "to bottom".
        int Side(string low, string high) => (head.Contains(high) ? 1 : head.Contains(low) ? -1 : 0) * (isQuirksMode ? -1 : 1);
        var corner = new SKPoint(Side("left", "right"), Side("top", "bottom"));
        // In the older form 0deg points right and angles grow anticlockwise, so 0deg becomes 90
        // and 90deg becomes 0, which is upwards. Without an angle it runs downwards, at 180.
        float angle = head.Count > 0 && CssAngles.Parse(head[0]) is { } degrees ? isQuirksMode ? 90 - degrees : degrees : 180;
        return new Gradient(GradientShape.Linear, stops) { Angle = angle, Corner = corner.IsEmpty ? null : corner };
    }

    static Gradient Radial(StyleScope scope, List<string> head, GradientStop[] stops)
    {
        // Ends at the word "at", or the lengths of the centre would pass for radii.
        Length[] radii = [.. head.TakeWhile(word => word != "at").Select(scope.Length).OfType<Length>()];
        // A single radius makes a circle even without the word. If no word names the end, it is
        // the first member of GradientEnd, FarthestCorner.
        return new Gradient(head.Contains("circle") || radii.Length == 1 ? GradientShape.Circle : GradientShape.Ellipse, stops)
        {
            Center = CenterIn(scope, head),
            Radii = radii,
            End = head.Select(word => Keywords<GradientEnd>.Find(word == "contain" ? "closest-side" : word)).FirstOrDefault(end => end != null) ?? default,
        };
    }

    /// <summary>The older form names the middle first, and without "at".</summary>
    static List<string> TodaysHead(StyleScope scope, List<string> parts) =>
        CssText.Words(parts is [var center, .. var rest] && BackgroundPosition.Parse(center, scope.Units) != null
            ? $"{string.Join(' ', rest)} at {center}"
            : string.Join(' ', parts));

    static BackgroundPosition CenterIn(StyleScope scope, List<string> head) =>
        BackgroundPosition.Parse(string.Join(' ', head.SkipWhile(word => word != "at").Skip(1)), scope.Units) ?? BackgroundPosition.Center;

    /// <summary>A colour may have two places. Hints for the middle between two colours are passed over.</summary>
    static IEnumerable<GradientStop> ReadStops(StyleScope scope, string text)
    {
        var words = CssText.Words(text);
        if (scope.Color(words[0]) is not { } color)
            return [];
        // Two places make two stops of one colour, with a plain band between them. A place that is
        // no length is tried as an angle: 90deg is a share of 0.25.
        return words.Count == 1 ? [new GradientStop(color, null)]
            : words.Skip(1)
                .Select(place => new GradientStop(color, scope.Length(place) ?? (CssAngles.Parse(place) is { } degrees ? new Length(0, degrees / 360) : null)));
    }

    /// <summary><c>-webkit-gradient(linear, left top, left bottom, from(a), color-stop(.5, b), to(c))</c></summary>
    static Gradient? ReadOldest(StyleScope scope, List<string> parts)
    {
        // Stops may be written in any order here, so they are sorted; ReadOldestStop gives each
        // one a place, which is why Place cannot be null.
        var stops = parts.Select(part => ReadOldestStop(scope, part)).OfType<GradientStop>().OrderBy(stop => stop.Place!.Value.Share).ToArray();
        if (stops.Length == 0 || parts.Count < 4 || BackgroundPosition.Parse(parts[1], scope.Units) is not { } from)
            return null;
        // After the first centre come a radius, a centre and another radius; only the last of
        // these is used, and px is added as it has no unit.
        if (parts is ["radial", _, _, _, var radius, ..])
            return new Gradient(GradientShape.Circle, stops) { Center = from, Radii = scope.Length(radius + "px") is { } size ? [size] : [] };
        if (BackgroundPosition.Parse(parts[2], scope.Units) is not { } to)
            return null;
        // Shares need a room to be compared in, here 100, and only the signs are kept: left top to
        // left bottom gives (0, 1), downwards.
        var corner = new SKPoint(Math.Sign(to.X.In(100) - from.X.In(100)), Math.Sign(to.Y.In(100) - from.Y.In(100)));
        return new Gradient(GradientShape.Linear, stops) { Corner = corner };
    }

    static GradientStop? ReadOldestStop(StyleScope scope, string text)
    {
        if (!CssText.IsFunction(text, out string name, out string inside)
            || CssText.Split(inside, ',') is not [.. var before, var last] || scope.Color(last) is not { } color)
            return null;
        // color-stop(.5, red) has a number before its colour; from and to have none and stand at 0
        // and 1.
        float place = before is [var number] ? CssNumbers.Parse(number) ?? 0 : name == "to" ? 1 : 0;
        return new GradientStop(color, new Length(0, place));
    }
}
