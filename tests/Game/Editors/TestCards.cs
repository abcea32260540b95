namespace Orvo.Game.Tests;

using Orvo.DeckEdit;
using Orvo.Editors;

/// <summary>A few cards with one-letter serials, and grids written as three rows of letters.</summary>
sealed class TestCards
{
    /// <summary>a and b are characters, s and t stacks, p a single vehicle, Q and R large ones of 2 × 2, W of 2 × 1, T of 1 × 2.</summary>
    public DeckEditCardManager All { get; } = DeckEditCardReader.Read(new(Page(
        "chara_num=2 stack_num=2 vehicle_num=5",
        Card("card1", "serial=a card_id=1 character_id=7 cost=12 atk=100 def=80"),
        Card("card2", "serial=b card_id=2 character_id=7 cost=5"),
        Card("stack1", "serial=s card_id=3 character_id=3 cost=9 atk=30 def=20 hp=10 acc=50 eva=4 have_num=45 num_max=20"),
        Card("stack2", "serial=t card_id=4 character_id=4 have_num=5 num_max=20"),
        Card("vehicle1", "serial=p x_size=1 y_size=1"),
        Card("vehicle2", "serial=Q x_size=2 y_size=2"),
        Card("vehicle3", "serial=R x_size=2 y_size=2"),
        Card("vehicle4", "serial=W x_size=2 y_size=1"),
        Card("vehicle5", "serial=T x_size=1 y_size=2"))));

    public DeckEditCard this[string serial] => All.Find(serial)!;

    /// <param name="variables">Pairs such as "deck_no=300", with blanks between them.</param>
    public static Json Page(params string[] variables) => new(new OrderedDictionary<string, object?>(
        from pair in string.Join(' ', variables).Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let parts = pair.Split('=', 2)
        select KeyValuePair.Create(parts[0], (object?)parts[1])));

    public static string Card(string prefix, string fields) => string.Join(' ', fields.Split(' ').Select(field => $"{prefix}_{field}"));

    /// <summary>Characters with the serials 1, 2, 3 and so on.</summary>
    public static DeckEditCardManager Characters(params string[] fields) => DeckEditCardReader.Read(
        new(Page([$"chara_num={fields.Length}", .. fields.Select((own, i) => Card($"card{i + 1}", $"serial={i + 1} {own}".Trim()))])));

    public static string Draw(DeckGrid grid) => string.Join(
        ' ', Enumerable.Range(1, grid.Cells).Select(cell => grid.GetDeckBlock(cell)?.Card.Serial ?? ".").Chunk(6).Select(row => string.Concat(row)));

    /// <param name="places">Such as "a1 s4x7": serial, anchor and units.</param>
    public DeckGrid Grid(string places)
    {
        var grid = new DeckGrid();
        foreach (string place in places.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int[] numbers = [.. place[1..].Split('x').Select(static number => Convert.ToInt32(number))];
            grid.SetCardProcess(this[place[..1]], numbers[0], numbers is [_, var units] ? units : 1);
        }

        return grid;
    }
}
