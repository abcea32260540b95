namespace Orvo.Art;

/// <summary>Invents the looks of cards that no table has: built like one of the table, but in their own side, colours, gear and details.</summary>
static class InventedCards
{
    /// <param name="kind">The kind that the card must be of, if that is known.</param>
    /// <param name="cells">The cells that a vehicle must fill, if that is known.</param>
    public static CardLook Make(string id, string? kind = null, SKSizeI? cells = null)
    {
        var random = new RandomStream(id, "look");
        var side = random.Pick(Side.Light, Side.Dark, Side.Neutral);
        int rarity = 1 + random.Index(5);
        int colours = 1 + random.Index(5);
        // The id alone decides as long as it can, so that all pictures of one id show the same.
        var model = Pick(random, _ => true);
        if (kind != null && model.Kind != kind)
            model = Pick(random, card => card.Kind == kind && (cells is not { } size || card.Wide.CompareTo(card.Deep) == size.Width.CompareTo(size.Height)));
        var cousin = Pick(random, card => card.Art == model.Art);
        string variant = model.Variant.Contains('/') ? $"{model.Type}/{cousin.Variant.Split('/')[1]}" : model.Variant;
        return model with { Id = id, Name = id, Person = id, Seed = id, Side = side, Rarity = rarity, Colours = colours, Variant = variant };
    }

    static CardLook Pick(RandomStream random, Func<CardLook, bool> fits) => random.Pick<CardLook>([.. CardLook.All.Where(fits)]);
}
