namespace Orvo.Battle;

using static BattleDefine;

/// <summary>
/// A battle as the server has written it. It comes from outside, so all of it is read here, once, into records: what the
/// replay can do without is mended or left out, and from then on everybody may rely on it.
/// </summary>
public sealed class BattleScript
{
    internal const int MostTurns = 1000;

    /// <exception cref="FormatException">There is no battle in it.</exception>
    public BattleScript(string text, Log log)
    {
        var script = Json.Read(text);
        var page = Need(script["variable"], "variable");
        var data = Need(page["data"], "variable.data");
        var given = new ScriptReader(data, "data", log);
        Variable = new PageVariables(page);
        Image = Texts(script["image"]);
        Base = new ScriptBase(new ScriptReader(Need(data["base"], "base"), "base", log), data["scenario"].Items.Count() - 1);
        Scenario = given.NumberedList("scenario", static turn => new ScriptTurn(turn), Base.LastTurn + 1);
        Card = given.NumberedList("card", static card => new ScriptCard(card));
        if (!data["unit"].IsList)
            throw new FormatException("The battle script has no list of units.");
        Unit = given.NumberedList("unit", unit => new ScriptUnit(unit, CardOf(unit)));
        Deck = Field(data["deck"]);

        int blows = 0;
        foreach (var blow in Scenario.SelectMany(static turn => turn.Deeds).SelectMany(static deed => deed.Blows))
            blow.Order = ++blows;
    }

    public PageVariables Variable { get; }

    /// <summary>The addresses of pictures by their keys.</summary>
    public IReadOnlyDictionary<string, string> Image { get; }

    public ScriptBase Base { get; }

    public ScriptCard[] Card { get; }

    public ScriptUnit[] Unit { get; }

    /// <summary>The numbers of the units that stand on the board at the beginning, by side (0 is the owner's), row and column. Empty cells have -1.</summary>
    public int[,,] Deck { get; }

    /// <summary>The turns of the fight from 1 on. The first record tells what happens before.</summary>
    public ScriptTurn[] Scenario { get; }

    /// <summary>The viewer is the enemy of the script's owner: he sees the sides exchanged.</summary>
    public bool ChangeView => Variable.ViewUserId == Base.Sides[1].UserId;

    /// <summary>The outcome for the viewer.</summary>
    public WIN_LOSE Outcome => (Base.WinLose, ChangeView) switch
    {
        (WIN_LOSE.WIN, true) => WIN_LOSE.LOSE,
        (WIN_LOSE.LOSE, true) => WIN_LOSE.WIN,
        var (outcome, _) => outcome,
    };

    /// <summary>Turns a side of the script into that of the screen, where 0 is the viewer's, and back.</summary>
    public int Turned(int side) => ChangeView ? 1 - side : side;

    /// <param name="side">0 is the viewer's.</param>
    public ScriptSide SideOf(int side) => Base.Sides[Turned(side)];

    /// <summary>Finds the description of a skill. Null when the script has none.</summary>
    public SkillInfo? InfoOf(SkillUse use) => Base.Skills.ElementAtOrDefault(use.Skill);

    static Json Need(Json record, string name) => record.IsObject ? record : throw new FormatException($"The battle script has no {name}.");

    static Dictionary<string, string> Texts(Json record)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (key, value) in record.Members)
        {
            if (value.Text is { } text)
                texts.Add(key, text);
        }

        return texts;
    }

    ScriptCard CardOf(ScriptReader unit) =>
        Card.ElementAtOrDefault(unit.Int("card_id", min: 0)) ?? throw new FormatException("The battle script has units without a card.");

    /// <summary>Reads the board. Each unit stands in one cell at most: the first that names it.</summary>
    int[,,] Field(Json given)
    {
        int[,,] field = new int[2, DECK_Y, DECK_X];
        var placed = new HashSet<long>();
        for (int side = 0; side < 2; side++)
        {
            for (int row = 0; row < DECK_Y; row++)
            {
                for (int column = 0; column < DECK_X; column++)
                {
                    long unit = given[side][row][column].GivenInt64() ?? -1;
                    field[side, row, column] = unit >= 0 && unit < Unit.Length && placed.Add(unit) ? (int)unit : -1;
                }
            }
        }

        return field;
    }
}
