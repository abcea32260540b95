namespace Orvo.Shop;

/// <summary>One offer of crystals.</summary>
/// <param name="Amount">The crystals that count against the monthly limit; the bonus does not.</param>
/// <param name="CampaignBonus">The bonus that takes the place of the usual one while the campaign is on; null when the pack has none.</param>
/// <param name="Background">The path of a picture below the server's "img/", as is <paramref name="Crystal"/>.</param>
sealed record Pack(
    string ArticleId, string ProductId, string Name, int Amount, string Bonus, string? CampaignBonus, string Description, string Background, string Crystal);
