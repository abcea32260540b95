/*
 * Works out how large a background picture is drawn. Parse reads either a fitting word or one or
 * two lengths, and In turns the result into a size for a given room and picture. Fit, when set,
 * overrides the lengths.
 */
namespace Orvo.Pages;

readonly record struct BackgroundSize(Length Width, Length Height, ObjectFit Fit = ObjectFit.None)
{
    public static readonly BackgroundSize Natural = new(Length.Auto, Length.Auto);

    public static BackgroundSize? Parse(string text, in Units units)
    {
        if (text is "cover" or "contain")
            return new BackgroundSize(Length.Auto, Length.Auto, text == "cover" ? ObjectFit.Cover : ObjectFit.Contain);
        var words = CssText.Words(text);
        if (words.Count is 0 or > 2)
            return null;
        Length? width = words[0] == "auto" ? Length.Auto : LengthParser.Parse(words[0], units);
        // A single word sets the width and leaves the height automatic. A word that cannot be read
        // gives null for the whole.
        Length? height = words.Count == 1 || words[1] == "auto" ? Length.Auto : LengthParser.Parse(words[1], units);
        return width == null || height == null ? null : new BackgroundSize(width.Value, height.Value);
    }

    /// <param name="natural">The picture's own size; empty for a gradient.</param>
    public SKSize In(SKSize room, SKSize natural)
    {
        // Without a size of its own there is no ratio to keep, so automatic sides fill the room.
        // This also keeps the divisions below from dividing by zero.
        if (natural.Width <= 0 || natural.Height <= 0)
            return new SKSize(Width.In(room.Width, room.Width), Height.In(room.Height, room.Height));
        float across = room.Width / natural.Width, down = room.Height / natural.Height;
        if (Fit != ObjectFit.None)
        {
            // For a room of 200 by 100 and a picture of 50 by 50 the factors are 4 and 2: cover
            // gives 200 by 200, contain 100 by 100.
            float scale = Fit == ObjectFit.Cover ? Math.Max(across, down) : Math.Min(across, down);
            return new SKSize(natural.Width * scale, natural.Height * scale);
        }

        // NaN marks an automatic side, which follows the other by the picture's ratio: 100 by 50
        // at width 60 becomes 30 high. If both are automatic, the natural size results.
        float width = Width.In(room.Width, float.NaN), height = Height.In(room.Height, float.NaN);
        if (float.IsNaN(width))
            width = float.IsNaN(height) ? natural.Width : height * natural.Width / natural.Height;
        return new SKSize(width, float.IsNaN(height) ? width * natural.Height / natural.Width : height);
    }
}
