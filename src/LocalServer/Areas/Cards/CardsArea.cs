/*
 * Connects CardPages to the routes and gathers the pictures of all cards in the catalogue.
 */
namespace Orvo.Server;

/// <summary>The player's collection.</summary>
sealed class CardsArea : Area
{
    public override void AddRoutes(Routes routes) => CardPages.Add(routes);

    public override IEnumerable<string> BundledPictures(GameWorld world) => world.Cards.All.SelectMany(PictureNames.OfCard);
}
