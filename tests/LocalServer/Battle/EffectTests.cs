/*
 * Measures skills, weapons and patterns by fighting the same small battle with and without them,
 * and checks that skill texts agree with the data behind them. A row of Effects describes both
 * teams in short strings, which Team and CardOf turn into fighters by changing single cells of the
 * Plain card. BattleSimulator fights them with fixed seeds, and a measuring method turns the
 * record into one number, whose average is compared with the row's two expected values. The
 * remaining tests read the card tables or follow one timed ability through a fight.
 */
namespace Orvo.Server.Tests;

using System.Text.RegularExpressions;
using static Orvo.Battle.BattleDefine;

/// <summary>What each skill and weapon with a rule of its own changes in a small fight.</summary>
public sealed class EffectTests
{
    /// <summary>
    /// Seeds 0 to 29 are used both with and without the effect. Fewer fights would leave more
    /// scatter for the tolerances to cover.
    /// </summary>
    const int Fights = 30;

    /// <summary>
    /// CardOf splits this and Plain at single spaces and pairs them by position, so a new column
    /// needs a value at the same place in Plain, and no value may contain a space.
    /// </summary>
    const string Columns =
        "id character type side rarity races size range cost atk def acc eva hp action pattern weapon motion flags skill skill_chance skill_effect skill_does";

    /// <summary>A card that strikes for 550, hardly ever misses, and outlasts every fight.</summary>
    const string Plain = "1 1 character Neutral 1 Male 1x1 Short 1 1000 0 999 0 100000 1 Single VOSSEL_BLUE ground - skill 100 - self";

    /// <summary>
    /// A card without a weapon strikes no blows in these fights, so the blows that are measured
    /// come from the armed cards. Shielded is for the effects that cut a shield.
    /// </summary>
    const string Unarmed = "weapon=NONE", Shielded = Unarmed + " skill_effect=SHIELD skill_does=own";

    /// <summary>The words for what a skill changes.</summary>
    static readonly (string Key, string Word)[] Stats = [("atk", "ATK"), ("def", "DEF"), ("acc", "accuracy"), ("eva", "vasion"), ("hp", "HP"), ("all", "values")];

    /// <summary>Three rows.</summary>
    static readonly string NineUnarmed = string.Join(", ", Enumerable.Repeat(Unarmed, 9));

    /// <summary>
    /// The cards of both sides, as what is different about them, and what is measured without the effect and with it. The first own card
    /// has the effect; each side's last card leads it.
    /// </summary>
    static readonly (string Effect, string Own, string Enemies, Func<BattleRecord, double> Measure, double Without, double With)[] Effects =
    [
        ("SHIELD own", Unarmed, "action=2", FirstBlowToSecond, 1, 0.5),
        ("DAUNTLESS_HEROINE self", Unarmed + " hp=100", "", Survival, 0, 1),
        ("DAUNTLESS_HEROINE self", Unarmed + " hp=100", "action=2", Survival, 0, 0),
        ("CLOAKING_DEVICES self", $"{Unarmed}, {Unarmed}", "", BlowsOnFirst, 0.5, 0),
        ("COVERT_ACTION self", $"{Unarmed}, {Unarmed}", "", BlowsOnFirst, 0.5, 0),
        ("BODY_GUARD self", $"{Unarmed}, {Unarmed}", "", BlowsOnFirst, 0.5, 1),
        ("SCAPEGOAT_ATK_DOWN self", $"{Unarmed}, {Unarmed}", "", BlowsOnFirst, 0.5, 1),
        ("SCAPEGOAT_ATK_DOWN self", Unarmed, "action=2", FirstBlowToSecond, 1, 0.8),
        ("COUNTER_EVA_UP self_eva+60", Unarmed, "acc=60", Misses, 0.2, 0.5), // only after a miss
        ("REFLECT_BLASTER self", Unarmed, "weapon=BLASTER_RED action=2", record => Count(record, ACTION_RESULT.REFLECT_DAMAGE), 0, 27.5),
        ("PREDATOR target", "", Unarmed + " hp=10000", record => Count(record, ACTION_RESULT.PREDATION_DEFEAT), 0, 1),
        ("SELF_DESTRUCT target", "hp=5000", "", record => Count(record, ACTION_RESULT.DIE_TOGETHER_DEFEAT), 0, 1),
        ("BARRAGE enemy", "", $"{Unarmed}, {Unarmed}, {Unarmed}", Targets, 1, 3),
        ("BARRAGE enemy", "", $"{Unarmed}, {Unarmed}, {Unarmed}", Damage, 550, 367),
        ("CONCENTRATED_FIRE own", "", $"{Unarmed}, {Unarmed} hp=90000", BlowsOnFirst, 0.5, 0),
        ("FRIENDLY_FIRE target", Unarmed, ", ", record => Results(record).Average(result => record.Units[result.Target].Team), 0, 0.5),
        ("DUAL_RANGE self", "", Unarmed, record => record.Turns[0].Deeds.Count, 0, 0.95),
        ("SKILLEFFECT_CUT enemy", "skill_chance=99 action=2", Shielded, FirstBlowToSecond, 0.5, 0.75), // every other turn
        ("TURNSKILLEFFECT_CUT enemy", "skill_chance=99 action=2", Shielded, FirstBlowToSecond, 0.5, 0.75),
        ("CALL_UNION_REINFORCEVEHICLE own", ", reserve", "", Arrivals, 0, 1),
        ("RESURRECTION own", ", hp=1", "", Arrivals, 0, 1),
        ("REGENERATE self", "half " + Unarmed, Unarmed, record => Results(record).FirstOrDefault()?.Amount ?? 0, 0, 8000),
        ("DEFIANT_SPIRIT self_atk+100", "", $"{Unarmed}, {Unarmed}", Damage, 550, 1100),
        ("DEFIANT_SPIRIT self_atk+100", "", Unarmed, Damage, 550, 550),
        ("DANGEROUS_SURVIVOR self_atk+100", "", Unarmed, Damage, 550, 1100),
        ("DANGEROUS_SURVIVOR self_atk+100", ", " + Unarmed, Unarmed, Damage, 550, 550),
        ("GLUDGE_OF_REVENGE self_atk+100", "", Unarmed, Damage, 550, 550),
        ("PAIN_FOR_POWER self_atk+100", "", Unarmed, Damage, 550, 550),
        ("PAIN_FOR_POWER self_atk+100", "half", Unarmed, Damage, 550, 825),
        ("STRENGTH_IN_NUBERS self_atk+50", $", {Unarmed}, {Unarmed}, {Unarmed}", Unarmed, Damage, 550, 825),
        ("ATTACK_ACCURACY_UP_BY_SAME_RACE_COUNT self_atk+50", "races=Kelvari, races=Kelvari " + Unarmed, Unarmed, Damage, 550, 825),
        ("ATTACK_ACCURACY_UP_BY_SAME_RACE_COUNT self_atk+50", ", " + Unarmed, Unarmed, Damage, 550, 550),
        ("ATK_ACC_DOWN_LIGHTSIDETWICE enemy_atk-20", Unarmed, "", Damage, 550, 440),
        ("ATK_ACC_DOWN_LIGHTSIDETWICE enemy_atk-20", Unarmed, "side=Light", Damage, 550, 330),
        ("pattern=Wide", "", NineUnarmed, Targets, 1, 2.33),
        ("pattern=Pierce", "", NineUnarmed, Targets, 1, 3),
        ("pattern=Cross", "", NineUnarmed, Targets, 1, 3.33),
        ("pattern=Burst", "", NineUnarmed, Targets, 1, 4.67),
        ("pattern=Salvo", "", NineUnarmed, Targets, 1, 4.67),
        ("pattern=All", "", NineUnarmed, Targets, 1, 9),
        ("pattern=Vehicles", "", $"{Unarmed} type=vehicle, {Unarmed}", BlowsOnFirst, 0.5, 1),
        ("pattern=Rear", "range=Long", $"{Unarmed}, {Unarmed}, {Unarmed}, {Unarmed}", BlowsOnFirst, 0.25, 0),
        ("weapon=SHOCK_PUSH", "", "", StrikesOfEnemy, 29, 2.5),
        ("SHOCK_PUSH target", "", "", StrikesOfEnemy, 29, 2.5),
        ("weapon=STUNSHOCK_GREEN", "", "", StrikesOfEnemy, 29, 18),
        ("weapon=STUNBLASTER_RED", "", "", StrikesOfEnemy, 29, 18),
        ("weapon=ION_CANNON", "", "", StrikesOfEnemy, 29, 29),
        ("weapon=ION_CANNON", "", "races=Robot", StrikesOfEnemy, 29, 18),
        ("weapon=RIZIZOVO", "", Unarmed, record => Results(record).Count(), 29, 7),
        ("weapon=RECOVER_LIFE", ", half " + Unarmed, Unarmed, record => Count(record, ACTION_RESULT.RECOVER), 0, 29),
    ];

    /// <summary>
    /// Many expected values follow from the plain blow of 550: +100 gives 1100, +50 gives 825, -20
    /// gives 440 and twice that cut gives 330. A share of 0.5 means that two targets are struck
    /// equally often. Assert.All goes through the remaining rows after a failure and reports the
    /// index of each failing one.
    /// </summary>
    [Fact]
    public void EachEffectChangesWhatItSays() => Assert.All(Effects, static row =>
    {
        // Two words are a skill effect and what it does; a single word, such as pattern=Wide,
        // already is a change to a cell and stays as it is.
        string effect = row.Effect.Split(' ') is [var skill, var does] ? $"skill_effect={skill} skill_does={does}" : row.Effect;
        // The tolerance grows with the value: 0.03 around 0, 0.06 around 0.5 and about 33 around
        // 550. This half shows that the measure really starts from the plain value.
        Assert.Equal(row.Without, Average(row.Own), 0.03 + 0.06 * row.Without);
        // The effect goes before the whole description, so it lands on the first own card only. If
        // that card's own words change the same cell, they come later and win.
        Assert.Equal(row.With, Average($"{effect} {row.Own}"), 0.03 + 0.06 * row.With);

        // Teams are built anew for every fight, so nothing that a fight changes in them reaches
        // the next one.
        double Average(string own) =>
            Enumerable.Range(0, Fights).Average(seed => row.Measure(new BattleSimulator(Team(own), Team(row.Enemies), new Random(seed)).Run()));
    });

    /// <summary>Each change is in the text: what it concerns, how much it is, and whether it raises or lowers.</summary>
    [Fact]
    public void TheTextsOfSkillsAndAbilitiesSayWhatTheyDo()
    {
        var abilities = Table.Read(Path.Combine(TestServer.Assets, "Server", "abilities.tsv")).Rows.ToDictionary(static row => row["ability"], static row => row["does"]);
        var cards = new CardCatalog(TestServer.Assets).All.Select(static card => card.Row).ToArray();
        var told = cards.Select(static row => (Text: row["skill_text"], Does: row["skill_does"]))
            .Concat(cards.Where(static row => row["ability"] != "").Select(row => (Text: row["ability_text"], Does: abilities[row["ability"]])));
        Assert.All(told.Distinct(), static skill =>
        {
            // For "self atk+100" this finds the stat atk, the sign + and the amount 100. The
            // amount may be missing; the empty string is then found in any text, so that check
            // passes.
            var changes = Regex.Matches(skill.Does, @"(?<stat>atk|def|acc|eva|hp|all)(?<sign>[+-])(?<amount>\d*)");
            Assert.All(changes, change => Assert.Contains(change.Groups["amount"].Value, skill.Text));
            // This works both ways: a text with a lowering word or a hyphen needs a minus in the
            // data, and a minus in the data needs such a word.
            Assert.Equal(changes.Any(static change => change.Groups["sign"].Value == "-"), Regex.IsMatch(skill.Text, @"[Ll]owers|weak|\blose\b|-"));
            // The words are matched with their case; "vasion" lacks its first letter so that it is
            // found in both "Evasion" and "evasion".
            string[] named = [.. Stats.Where(stat => skill.Text.Contains(stat.Word)).Select(static stat => stat.Key)];
            // A text that names no stat passes. One that names some must name all that change, but
            // may mention others too.
            Assert.True(named.Length == 0 || !changes.Select(static change => change.Groups["stat"].Value).Except(named).Any());
        });
    }

    [Fact]
    public void AnAbilityWorksFromItsFirstTurnToItsLast()
    {
        var own = new BattleTeam("Team", 1, Side.Dark, Team("").Fighters)
        {
            Abilities = [new SupportAbility(1, CardOf(""), [], Change.Read("own atk+100"), From: 10, Until: 20, IsSupportCard: false)],
        };
        var record = new BattleSimulator(own, Team(Unarmed), new Random(1)).Run();
        // The limit of 800 lies between the plain blow of 550 and the 1100 that atk+100 makes of
        // it. The enemy is unarmed, so a raised blow can only be the own card's.
        bool IsRaised(BattleTurn turn) => turn.Deeds.Any(static deed => deed.Results[0].Amount > 800);
        // Indexes start at 0 and the turns of the ability at 1, hence the + 1. Without any raised
        // blow both numbers would be 0. Only the first and last raised turns are checked, not
        // those between.
        Assert.Equal((10, 20), (record.Turns.FindIndex(IsRaised) + 1, record.Turns.FindLastIndex(IsRaised) + 1));
    }

    /// <summary>
    /// A card with 100 HP would fall to one blow of 550, so a fight that lasts until time runs out
    /// shows that it held.
    /// </summary>
    static double Survival(BattleRecord record) => record.IsOutOfTime ? 1 : 0;

    static double Arrivals(BattleRecord record) => record.Turns.Sum(static turn => turn.Arrivals.Count);

    /// <summary>
    /// A result with the amount 0 counts as a miss.
    /// </summary>
    static double Misses(BattleRecord record) => Results(record).Average(static result => result.Amount == 0 ? 1 : 0);

    static double Count(BattleRecord record, ACTION_RESULT effect) => Results(record).Count(result => result.Effect == effect);

    /// <summary>
    /// Misses are left out, so the average is the strength of a blow that lands and does not sink
    /// with accuracy. A fight without any such blow makes Average throw.
    /// </summary>
    static double Damage(BattleRecord record) => Results(record).Where(static result => result.Amount > 0).Average(static result => result.Amount);

    /// <summary>
    /// The average is taken per deed: one deed that strikes three cards gives 3, while three deeds
    /// on one card each give 1.
    /// </summary>
    static double Targets(BattleRecord record) => record.Turns.SelectMany(static turn => turn.Deeds).Average(static deed => deed.Results.Count);

    static double StrikesOfEnemy(BattleRecord record) => record.Turns.SelectMany(static turn => turn.Deeds).Count(deed => record.Units[deed.Unit].Team == 1);

    /// <summary>The share of the first of those who are struck.</summary>
    static double BlowsOnFirst(BattleRecord record)
    {
        // Each struck unit is compared with the first fighter of its own team, so blows on both
        // teams count. The rows keep one side unarmed so that only the team in question is struck.
        var struck = Results(record).Select(result => record.Units[result.Target]).ToList();
        return struck.Average(target => target == record.Teams[target.Team].Fighters[0] ? 1.0 : 0);
    }

    /// <summary>
    /// Only turns with exactly two results that both did damage count, since a miss would spoil the
    /// ratio. The amounts are summed before dividing: if a shield halves the first blow in one turn
    /// and is cut in the next, (275 + 550) / (550 + 550) gives 0.75.
    /// </summary>
    static double FirstBlowToSecond(BattleRecord record)
    {
        var pairs = record.Turns.Select(static turn => turn.Deeds.SelectMany(static deed => deed.Results).ToList())
            .Where(static results => results.Count == 2 && results.TrueForAll(static result => result.Amount > 0)).ToList();
        return pairs.Sum(static pair => (double)pair[0].Amount) / pairs.Sum(static pair => pair[1].Amount);
    }

    static IEnumerable<Outcome> Results(BattleRecord record) => record.Turns.SelectMany(static turn => turn.Deeds).SelectMany(static deed => deed.Results);

    /// <summary>
    /// Cards are separated by a comma and a space and fill rows of three: the fifth, at index 4,
    /// stands in row 1, column 1. An empty string is one plain card, and ", " is two.
    /// </summary>
    static BattleTeam Team(string cards)
    {
        string[] descriptions = cards.Split(", ");
        return new BattleTeam("Team", 1, Side.Dark, [.. descriptions.Select((description, place) =>
        {
            var card = CardOf(description);
            return new Fighter(card, 1, 0, 1)
            {
                Row = place / 3,
                Column = place % 3,
                IsLeader = place == descriptions.Length - 1,
                IsReserve = description.Contains("reserve"),
                Life = description.Contains("half") ? card.Life / 2 : 0,
            };
        })]);
    }

    static Card CardOf(string description)
    {
        string[] columns = Columns.Split(' '), cells = Plain.Split(' ');
        // Words without "=", such as half and reserve, are skipped here and read by Team.
        // Underscores become spaces in skill_does only, so self_atk+100 turns into "self atk+100"
        // while names like SHOCK_PUSH stay whole. An unknown column gives index -1 and throws.
        foreach (string[] change in description.Split(' ').Select(static word => word.Split('=')).Where(static word => word.Length == 2))
            cells[Array.IndexOf(columns, change[0])] = change[1].Replace('_', change[0] == "skill_does" ? ' ' : '_');
        return new Card(new Table(string.Join('\t', columns), string.Join('\t', cells)).Rows[0]);
    }
}
