namespace Orvo.Server;

/// <summary>The vehicles that a player keeps ready for the war. No war ever harms one.</summary>
static class Hangar
{
    /// <summary>The rows that the client always gets. Those without a card are listed as empty.</summary>
    const int Rows = 5;

    /// <summary>The rows of the hangar. Cards that the player no longer has are left out.</summary>
    public static IEnumerable<(int Row, CardView View)> Of(Call call) =>
        from place in call.Account.Hangar.OrderBy(place => place.Key)
        let owned = call.Account.Cards.Find(card => card.Serial == place.Value)
        where owned != null && !call.Account.War.IsHangarClosed
        select (place.Key, new CardView(owned, call.World.Cards[owned.Card]));

    public static bool IsFighter(Card card) => card.Row["art"] == "fighter";

    /// <returns>The fighter in a row; null when that holds nothing that can be launched.</returns>
    public static Sortie? SortieOf(Call call, int row) =>
        Of(call).FirstOrDefault(place => place.Row == row).View is { Owned.IsDestroyed: false } view && IsFighter(view.Card)
            ? new Sortie(row, view.Owned.Serial, new ScriptFighter((int)view.Card.Id, view.Owned.IsSpecial))
            : null;

    public static JsonArray ToJson(Call call)
    {
        JsonArray rows = [.. Of(call).Select(place => Entry(call, place.Row, place.View))];
        while (rows.Count < Rows)
            rows.Add(new JsonObject { ["type"] = "empty", ["name"] = call.Say("Empty bay") });
        return rows;
    }

    static JsonObject Entry(Call call, int row, CardView view) => new()
    {
        ["hanger_id"] = $"{row}",
        ["card_serial"] = $"{view.Owned.Serial}",
        ["type"] = "vehicle",
        ["name"] = IsFighter(view.Card) && view.Owned.IsSpecial
            ? string.Format(call.Say("{0} (cloaked)"), view.Card.Name(call.Language))
            : view.Card.Name(call.Language),
        ["level"] = $"{view.Owned.Level}",
        ["is_enforce"] = view.Owned.Evolution > 0,
        ["is_special"] = view.Owned.IsSpecial,
        ["is_sally_able"] = IsFighter(view.Card),
        ["is_destroy"] = view.Owned.IsDestroyed,
        ["attack"] = view.Attack,
        ["attack_base"] = view.Card.Attack,
        ["defence"] = view.Defence,
        ["defence_base"] = view.Card.Defence,
        ["hp"] = view.Life,
        ["eva"] = view.Card.Evasion,
        ["thumb"] = IsFighter(view.Card) ? WarPictures.Fighter(view.Card.Id) : $"img/{view.Card.Picture}_m.png",
    };
}
