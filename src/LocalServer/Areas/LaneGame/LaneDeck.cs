namespace Orvo.Server;

/// <summary>The cards of one side, with the values that they have in the lane game.</summary>
/// <param name="site">The site of the game. Cards of the people who live there are at home.</param>
sealed class LaneDeck(Call call, List<LaneCard> cards, int firstUid, int site)
{
    /// <summary>The weapons of vehicles. Other cards have the number that their weapon's row names.</summary>
    public const int Lasers = 1000, Missiles = 2000;

    /// <summary>The units of every stack, whoever owns it.</summary>
    public const int Units = 10;

    static readonly Dictionary<int, string> Peoples = new()
    {
        [1] = "Ossivaran",
        [2] = "Gorrundo",
        [3] = "Plessaran",
        [4] = "Varnholm",
        [5] = "Sovrask",
        [6] = "Ferrodane",
        [7] = "Ferrodane",
        [11] = "Amphrin",
    };

    IEnumerable<(int Uid, LaneCard Own, Card Card)> Cards => cards.Select((card, i) => (firstUid + i, card, call.World.Cards[card.Card]));

    /// <param name="other">The side at which the cards' skills may aim.</param>
    /// <param name="mostCost">What the side can pay at once.</param>
    public JsonArray Write(LaneDeck other, int mostCost) => [.. Cards.Select(entry => Write(entry.Uid, entry.Own, entry.Card, other, mostCost))];

    static bool IsOf(Card card, string group) => group switch
    {
        "blades" => card.Weapon.IsBlade,
        "shots" => card.Weapon.Has(WeaponTrait.Shot),
        _ => true,
    };

    public static int WeaponOf(Card card)
    {
        if (card.Kind != CardKind.Vehicle)
            return card.Weapon.Lane;
        return card.Weapon.Has(WeaponTrait.Explosive) ? Missiles : Lasers;
    }

    JsonObject Write(int uid, LaneCard own, Card card, LaneDeck other, int mostCost)
    {
        var written = new JsonObject
        {
            ["Uid"] = uid,
            ["CardSerial"] = $"{own.Serial}",
            ["CardName"] = card.Name(call.Language),
            ["CardType"] = (int)card.Kind,
            ["StackNum"] = card.Kind == CardKind.Stack ? Units : 1,
            ["Rarity"] = card.Rarity - 1,
            ["Attribute"] = (int)card.Side,
            ["Evolution"] = own.Evolution,
            ["Atk"] = Grown(card.Attack),
            ["Def"] = Grown(card.Defence) + Grown(card.Life),
            ["Acc"] = card.Accuracy,
            ["Eva"] = card.Evasion,
            ["Cost"] = Math.Min((card.Cost + 1) / 2, mostCost),
            ["Range"] = card.Range,
            ["AtkTime"] = card.Actions switch { 1 => 2, 2 => 1, _ => 0.5 },
            ["AtkAreaType"] = Array.IndexOf(HitPattern.All, card.Pattern),
            ["IsLife"] = !card.IsMachine,
            ["IsMachine"] = card.IsMachine,
            ["IsHealer"] = card.Weapon.HealsLife,
            ["IsRepairer"] = card.Weapon.HealsMachines,
            ["TexturePath"] = $"img/{card.Picture}_m.png",
            ["WeaponType"] = WeaponOf(card),
            ["UseEffectLine"] = card.Weapon.Heals || card.Range == 3,
        };
        if (Change.Read(card.Row["skill_does"]) is [var change, ..])
            written["Skill"] = Skill(uid, card, change, other);
        if (card.Races.Contains(Peoples.GetValueOrDefault(site)))
        {
            written["CoefPlanet"] = new JsonObject
            {
                ["EnqueueText"] = string.Format(call.Say("{0} is at home here."), card.Name(call.Language)),
                ["EffectKey"] = "EffectUp",
                ["EffectSe"] = "se_battle_skill",
            };
        }

        return written;

        int Grown(int value) => Card.Grown(value, own.Level, own.Evolution);
    }

    /// <summary>Writes a card's skill. Here it changes one value, always by percent; one more action halves the time between two attacks.</summary>
    JsonObject Skill(int uid, Card card, Change change, LaneDeck other)
    {
        var (parameter, label, effect) = change.Stat switch
        {
            "def" or "hp" => ("Def", "DEF", change.Amount),
            "acc" => ("Acc", call.Say("Accuracy"), change.Amount),
            "eva" => ("Eva", call.Say("Evasion"), change.Amount),
            "act" => ("AtkTime", call.Say("Seconds per attack"), -50),
            _ => ("Atk", "ATK", change.Amount),
        };
        var targets = change.Who switch
        {
            "self" => Cards.Where(entry => entry.Uid == uid),
            "own" => Cards,
            "others" => Cards.Where(entry => entry.Uid != uid),
            _ => other.Cards,
        };
        bool isOwn = change.Who is "self" or "own" or "others";
        string whose = isOwn ? "" : call.Say("Enemy") + " ";
        string name = call.Say(card.Row["skill"]);
        return new JsonObject
        {
            ["Name"] = name,
            ["Comment"] = $"{name} · {whose}{label} {effect:+0;-0} %",
            ["Opportunity"] = 0,
            ["Parameter"] = parameter,
            ["Targets"] = new JsonArray([.. targets.Where(entry => IsOf(entry.Card, change.Group)).Select(entry => (JsonNode)entry.Uid)]),
            ["Effect"] = effect,
        };
    }
}
