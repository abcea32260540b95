namespace Orvo.Gacha.Gacha;

using Orvo.Presentation;

/// <summary>Reads what a page says of each card of a draw, counted from 1. Two of the names have no underscore before the number.</summary>
static class DrawVariables
{
    public static int RarityOf(this TweenManager manager, int card) => manager.GetInt($"card_rare_{card}");

    public static bool IsNew(this TweenManager manager, int card) => manager.GetInt($"is_new_{card}") == 1;

    public static bool IsBoosted(this TweenManager manager, int card) => manager.GetBool($"is_boost{card}");

    public static int SideOf(this TweenManager manager, int card) => manager.GetInt($"is_side{card}");

    public static string NameOf(this TweenManager manager, int card) => manager.GetString($"card_name_{card}", asEmptyOnFailToLoad: true)!;
}
