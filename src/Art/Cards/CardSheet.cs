namespace Orvo.Art;

/// <summary>Draws many cards side by side, to look them over.</summary>
static class CardSheet
{
    /// <param name="words">Ids, also unknown ones, kinds such as stack, or the beginning of an art and variant such as duellist/crest.</param>
    public static void Save(string file, int width, IEnumerable<string> words)
    {
        var pictures = words.SelectMany(Find).AsParallel().AsOrdered().Select(card => CardPictures.Draw(card, width, width * 10 / 7)).ToArray();
        using (var sheet = ContactSheet.Draw(pictures, width)) ContactSheet.Save(sheet, file);
        foreach (var picture in pictures)
            picture.Dispose();
    }

    static IEnumerable<CardLook> Find(string word) => char.IsDigit(word[0])
        ? [CardLook.Of(word)]
        : CardLook.All.Where(card => card.Kind == word || $"{card.Art}/{card.Variant}".StartsWith(word, StringComparison.Ordinal));
}
