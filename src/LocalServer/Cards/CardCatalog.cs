/*
 * Reads the card table once, at construction, and then serves cards from memory; a repeated id
 * makes construction throw, an unknown one the indexer.
 */
namespace Orvo.Server;

/// <summary>All cards of the game by their id.</summary>
sealed class CardCatalog(string assetsFolder)
{
    readonly Dictionary<long, Card> _cards =
        Table.Read(Path.Combine(assetsFolder, "cards", "cards.tsv")).Rows.Select(row => new Card(row)).ToDictionary(card => card.Id);

    public IEnumerable<Card> All => _cards.Values;

    public bool Has(long id) => _cards.ContainsKey(id);

    public Card this[long id] => _cards[id];
}
