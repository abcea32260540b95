namespace Orvo.Server;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>The cards that an editor has sent for a deck, a formation or a support deck, checked against the rules.</summary>
sealed partial class PostedGrid
{
    readonly Admission _admission;
    readonly Dictionary<int, (CardView View, int Units)> _placed = [];
    readonly HashSet<int> _covered = [];

    PostedGrid(Admission admission) => _admission = admission;

    /// <summary>The first rule that the grid breaks; null if it may be stored.</summary>
    public Refusal? Fault { get; private set; }

    public Dictionary<int, Placed> Places => _placed.ToDictionary(place => place.Key, place => new Placed(place.Value.View.Owned.Serial, place.Value.Units));

    /// <param name="mostUnits">The most units of a stack in one place.</param>
    public static PostedGrid OfField(Call call, Admission admission, Func<Card, int> mostUnits)
    {
        var grid = new PostedGrid(admission);
        foreach (var key in call.Keys.Select(key => FieldKey().Match(key)).Where(key => key.Success))
            grid.Fault ??= grid.AddToField(call, key, mostUnits);
        grid.Fault ??= grid.CheckTotals(Growth.DeckCost(call.Account));
        return grid;
    }

    public static PostedGrid OfSupport(Call call, Admission admission)
    {
        var grid = new PostedGrid(admission);
        foreach (var key in call.Keys.Select(key => SupportKey().Match(key)).Where(key => key.Success))
            grid.Fault ??= grid.Find(call[key.Value]) is { } view ? grid.Add(view, new Footprint(CardSize._Support), key, 1) : Refusal.NotOwned;
        grid.Fault ??= grid.CheckTotals(Growth.SupportCost(call.Account));
        return grid;
    }

    CardView? Find(string serial) => long.TryParse(serial, CultureInfo.InvariantCulture, out long number) ? _admission.Find(number) : null;

    Refusal? AddToField(Call call, Match key, Func<Card, int> mostUnits)
    {
        if (Find(call[key.Value]) is not { } view)
            return Refusal.NotOwned;
        if (GridPairs.WordOf(view.Card.Kind) != key.Groups["kind"].Value)
            return Refusal.WrongKind;
        int? units = view.Card.Kind == CardKind.Stack ? call.Int(key.Value + "_num", 1, mostUnits(view.Card)) : 1;
        return units == null ? Refusal.BadUnits : Add(view, Footprint.Of(view.Card.Width, view.Card.Depth), key, units.Value);
    }

    Refusal? Add(CardView view, Footprint footprint, Match key, int units)
    {
        if (_admission.Objection(view) is { } objection)
            return objection;
        if (!int.TryParse(key.Groups["cell"].Value, CultureInfo.InvariantCulture, out int cell) || !footprint.FitsAt(cell))
            return Refusal.OffTheGrid;
        if (!footprint.CellsAt(cell).All(_covered.Add))
            return Refusal.Overlap;
        _placed[cell] = (view, units);
        if (_placed.Values.Where(place => place.View.Owned == view.Owned).Sum(place => place.Units) <= view.Owned.Units)
            return null;
        return view.Card.Kind == CardKind.Stack ? Refusal.BadUnits : Refusal.UsedTwice;
    }

    Refusal? CheckTotals(int mostCost) =>
        _placed.Values.Where(place => place.View.Card.Kind == CardKind.Stack).Sum(place => place.Units) > Stacks.MostInAll ? Refusal.TooManyUnits
        : _placed.Values.Sum(place => place.View.Card.CostOf(place.Units)) > mostCost ? Refusal.TooCostly
        : null;

    [GeneratedRegex("^deck(?<cell>[^_]*)_(?<kind>card|stack|vehicle)$")]
    private static partial Regex FieldKey();

    [GeneratedRegex("^support(?<cell>[^_]*)$")]
    private static partial Regex SupportKey();
}
