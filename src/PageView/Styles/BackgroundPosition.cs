/*
 * Reads a position for a picture within a box into one length for each axis. Parse walks the words
 * once, letting keywords choose their axis and plain lengths fill x before y. An axis that no word
 * sets is centred, and a word that is neither keyword nor length makes the whole result null.
 */
namespace Orvo.Pages;

/// <summary>Shares count of the room that is left over.</summary>
readonly record struct BackgroundPosition(Length X, Length Y)
{
    public static readonly BackgroundPosition Center = new(new Length(0, 0.5f), new Length(0, 0.5f));

    public static BackgroundPosition? Parse(string text, in Units units)
    {
        Length? x = null, y = null;
        var words = CssText.Words(text);
        for (int i = 0; i < words.Count; i++)
        {
            string word = words[i].ToLowerInvariant();
            // A length belongs to the keyword before it only if there are more than two words. In
            // "left 10px" the 10px is the vertical place, in "right 10px top" it is the distance
            // from the right.
            var offset = i + 1 < words.Count && words.Count > 2 ? LengthParser.Parse(words[i + 1], units) : null;
            switch (word)
            {
                case "left" or "right":
                    x = Side(word == "right", offset);
                    break;
                case "top" or "bottom":
                    y = Side(word == "bottom", offset);
                    break;
                // Means the horizontal axis unless that is set or a side follows: in "center left"
                // it is the vertical one.
                case "center" when x == null && !words.Skip(i + 1).Any(next => next is "left" or "right"):
                    x = Side(false, new Length(0, 0.5f));
                    offset = null;
                    break;
                case "center":
                    y = Side(false, new Length(0, 0.5f));
                    offset = null;
                    break;
                default:
                    if (LengthParser.Parse(word, units) is not { } length)
                        return null;
                    if (x == null)
                        x = length;
                    else
                        y = length;
                    break;
            }

            if (offset != null)
                i++;
        }

        return new BackgroundPosition(x ?? new Length(0, 0.5f), y ?? new Length(0, 0.5f));

        // Distances from the far side are turned round: "right 10px" is the whole room less 10
        // pixels, and "right 25%" is a share of 0.75.
        static Length Side(bool isFar, Length? offset) =>
            !isFar ? offset ?? new Length(0) : new Length(-(offset?.Pixels ?? 0), 1 - (offset?.Share ?? 0));
    }
}
