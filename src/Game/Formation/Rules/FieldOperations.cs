namespace Orvo.Formation;

using Orvo.Editors;

/// <summary>Placing by name, for scenes that bind it directly. The grid displaces whatever is in the way, so all four come to the same.</summary>
static class FieldOperations
{
    extension(DeckGrid grid)
    {
        public void CardToCard(DeckEditCard card, int block) => grid.SetCardProcess(card, block);

        public void CardToVehicle(DeckEditCard card, int block) => grid.SetCardProcess(card, block);

        public void VehicleToCard(DeckEditCard vehicle, int block) => grid.SetCardProcess(vehicle, block);

        public void VehicleToVehicle(DeckEditCard vehicle, int block) => grid.SetCardProcess(vehicle, block);

        /// <summary>Takes all cards of one size off the field.</summary>
        public void ClearBlock(CardSize size)
        {
            foreach (var card in grid.Cards.Where(card => card.Size == size).ToArray())
                grid.RemoveCard(card);
        }
    }
}
