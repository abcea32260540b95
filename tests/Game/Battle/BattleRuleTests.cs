/*
 * Checks the rules that a replay is made of by calling them directly with small inputs: reading
 * numbers and switches, life gauges, moves on the board, limits for sounds, the flight of shots,
 * speed, camera and card places. No world runs and nothing is shared between tests, so each row of
 * data stands alone. Cards are made with only the fields that the rule in question needs.
 */
namespace Orvo.Battle.Tests;

using SkiaSharp;
using static BattleDefine;
using static BattleDefine.ACTION_RESULT;
using static BattleUtil;

/// <summary>The rules of a replay, without a battle.</summary>
public sealed class BattleRuleTests
{
    /// <summary>
    /// Halves go to the even neighbour: 6.5 becomes 6 and 7.5 becomes 8. Spaces around a number in
    /// quotes are ignored, and null counts as 0.
    /// </summary>
    [Theory]
    [InlineData("7", 7)]
    [InlineData("\" 12 \"", 12)]
    [InlineData("7.0", 7)]
    [InlineData("6.5", 6)]
    [InlineData("7.5", 8)]
    [InlineData("true", 1)]
    [InlineData("null", 0)]
    public void NumbersOfAScriptMayBeWrittenInManyWays(string json, int number) => Assert.Equal(number, Json.Read(json).ToInt());

    /// <summary>
    /// Three thousand million is a number, but more than an int can hold, and must be refused
    /// instead of wrapping round.
    /// </summary>
    [Theory]
    [InlineData("\"x\"")]
    [InlineData("[1]")]
    [InlineData("3000000000")]
    public void WhatIsNoNumberIsRefused(string json) => Assert.Throws<FormatException>(() => Json.Read(json).ToInt());

    /// <summary>
    /// A script accepts 1, true and the text "True", a table only the text "true", so neither
    /// reader can stand in for the other.
    /// </summary>
    [Theory]
    [InlineData("1", true, false)]
    [InlineData("true", true, false)]
    [InlineData("\"True\"", true, false)]
    [InlineData("\"true\"", false, true)]
    [InlineData("null", false, false)]
    public void ScriptsAndTablesWriteTheirSwitchesDifferently(string json, bool inScript, bool inTable) =>
        Assert.Equal((inScript, inTable), (Json.Read(json).IsOneOrTrue(), Json.Read(json).IsExactlyTrue()));

    // Life and stacks before, what the server says, then life and stacks after; null: the card doesn't flinch.
    [Theory]
    [InlineData(100, 1, DAMAGE, 40, 1, false, false, 40, 1)]
    [InlineData(40, 1, DAMAGE, 70, 1, false, false, null, null)] // a blow never heals
    [InlineData(40, 1, RECOVER, 70, 1, false, false, 70, 1)]
    [InlineData(20, 5, DEFEAT, 90, 3, true, false, 90, 3)] // the next one of the stack
    [InlineData(50, 3, DAMAGE, 80, 3, true, false, 50, 3)]
    [InlineData(80, 3, DAMAGE, 30, 4, true, true, 80, 3)] // an earlier blow that lands later
    [InlineData(30, 1, RECOVER, 90, 1, false, true, 30, 1)]
    public void GaugesShowWhatTheServerSays(
        int life, int stacks, ACTION_RESULT result, int lifeLeft, int stacksLeft, bool isStackable, bool isLate, int? lifeAfter, int? stacksAfter)
    {
        // Null means that nothing is to be shown. A late blow gives back the gauge as it was: 80
        // with 3 stacks stays so, although the server's older answer says 30 with 4.
        var after = new LifeGauge(life, stacks).After(result, new(lifeLeft, stacksLeft), isStackable, isLate);
        Assert.Equal((lifeAfter, stacksAfter), (after?.Life, after?.Stacks));
    }

    [Theory]
    [InlineData("1>1 2>0", "2 1 0 0 0 0")] // they change places
    [InlineData("1>0", "1 2 0 0 0 0")] // one stays where it is
    [InlineData("1>1 2>2", "0 1 2 0 0 0")] // a chain
    public void CardsOfATurnMoveAllAtOnce(string moves, string row)
    {
        // Each move is a card, ">" and its new column. Card 1 starts in column 0 and card 2 in
        // column 1, so "1>1 2>0" would lose a card if the moves were made one after the other on
        // the same cells.
        var board = new BattleBoard(new BattleCard?[2, DECK_Y, DECK_X]);
        // Card 0 is never put on the board; it only makes the index equal to the unit, and 0 can
        // then stand for an empty cell.
        var cards = Enumerable.Range(0, 3).Select(unit => new BattleCard { unitID = unit }).ToArray();
        board.Put(cards[1], new(0, 0, 0));
        board.Put(cards[2], new(0, 0, 1));
        board.Move([.. moves.Split(' ').Select(move => (cards[move[0] - '0'], new BattleCell(0, 0, move[2] - '0')))]);
        Assert.Equal(row, string.Join(' ', Enumerable.Range(0, DECK_X).Select(column => board.Cells[0, 0, column]?.unitID ?? 0)));
    }

    [Fact]
    public void ATurnHasRoomForThreeEqualSoundsAndTwelveOfAKind()
    {
        var budget = new SoundBudget { IsOn = true };
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => budget.Allows("a", SOUND_TYPE.WEAPON)));
        // The same name as another kind of sound is still allowed.
        Assert.True(budget.Allows("a", SOUND_TYPE.DAMAGE));
        // Three weapon sounds were allowed before, so 9 of 12 remain. The refused fourth one has
        // not used up any room.
        Assert.Equal(9, Enumerable.Range(0, 20).Count(i => budget.Allows($"b{i}", SOUND_TYPE.WEAPON)));
        budget.Clear();
        Assert.True(budget.Allows("a", SOUND_TYPE.WEAPON));
    }

    /// <summary>
    /// The first three rows show that an avoided shot gets its flag only for this pairing: with
    /// another target category or a big blaster, the result is NONE.
    /// </summary>
    [Theory]
    [InlineData(WEAPON_CATEGORY.BLASTER, WEAPON_CATEGORY.VOSSEL_CROSS, WEAPON_TYPE.VOSSEL_CROSS_RED, AVOID, REFLECT_FLAG.AVOID_VOSSEL)]
    [InlineData(WEAPON_CATEGORY.BLASTER, WEAPON_CATEGORY.VOSSEL_2, WEAPON_TYPE.VOSSEL2_BLUE, AVOID, REFLECT_FLAG.NONE)]
    [InlineData(WEAPON_CATEGORY.BIG_BLASTER, WEAPON_CATEGORY.VOSSEL, WEAPON_TYPE.VOSSEL_RED, AVOID, REFLECT_FLAG.NONE)]
    [InlineData(WEAPON_CATEGORY.BLASTER, WEAPON_CATEGORY.BLOW, WEAPON_TYPE.BLOW, REFLECT_DEFEAT, REFLECT_FLAG.DAMAGE)]
    [InlineData(WEAPON_CATEGORY.BLASTER, WEAPON_CATEGORY.BLOW, WEAPON_TYPE.BLOW, REFLECT_AVOID, REFLECT_FLAG.AVOID_SHIELD)]
    [InlineData(WEAPON_CATEGORY.BLASTER, WEAPON_CATEGORY.VOSSEL, WEAPON_TYPE.VOSSEL_RED, DAMAGE, REFLECT_FLAG.NONE)]
    public void ShotsEndAtTheirTargetOrFlyOn(WEAPON_CATEGORY attacker, WEAPON_CATEGORY target, WEAPON_TYPE weapon, ACTION_RESULT result, REFLECT_FLAG after) =>
        Assert.Equal(
            after, ShotRules.After(result, new BattleCard { weaponCategory = attacker }, new BattleCard { weaponCategory = target, weaponType = weapon }));

    /// <summary>
    /// Below 0 the index is the slider without its sign and the clock runs faster; above 0 the
    /// scale stays 1 and an interval slows the replay instead.
    /// </summary>
    [Theory]
    [InlineData(-3, 0, 3, 3.5f)]
    [InlineData(-1, 0, 1, 1.5f)]
    [InlineData(0, 0, 0, 1)]
    [InlineData(2, 60, 0, 1)]
    public void TheSliderSetsSpeedAndPauses(int slider, int interval, int index, float scale) =>
        Assert.Equal(new ReplaySpeed(interval, index, scale), ReplaySpeed.Of(slider));

    // Columns of the front row, and whether somebody stands behind it.
    [Theory]
    [InlineData("1 4", 1, false, -0.005f, 50)]
    [InlineData("1 4", 1, true, -0.005f, 55)]
    [InlineData("2", 2, false, 0.005f, 50)]
    [InlineData("", 1, true, 0, 60)]
    public void TheCameraLooksAtTheMiddleOfTheFrontRow(string columns, int width, bool hasSecondRow, float across, float view)
    {
        var deck = new BattleCard?[2, DECK_Y, DECK_X];
        // Empty entries are removed, so an empty text leaves the front row empty; the camera then
        // looks at the middle, with a view of 60.
        foreach (string column in columns.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            deck[0, 0, column[0] - '0'] = new BattleCard { size = new Vector2(width, 1) };
        deck[0, 2, 3] = hasSecondRow ? new BattleCard() : null;
        var found = BattleCamera.Frame(deck);
        Assert.Equal((across, view), (MathF.Round(found.Across, 3), MathF.Round(found.View, 3)));
    }

    [Fact]
    public void HighScreensAreSeenFromFartherAway()
    {
        // A screen of 3 to 4 is the measure with factor 1; the narrower one of 9 to 16 needs
        // 1.174.
        Assert.Equal(1.174f, BattleCamera.FactorFor(ScreenLayout.Fit(new SKSizeI(1080, 1920))), 0.001f);
        Assert.Equal(1, BattleCamera.FactorFor(ScreenLayout.Fit(new SKSizeI(1536, 2048))));
    }

    [Theory]
    [InlineData(0, 0.04f, -3.7f)]
    [InlineData(1, 0.03f, -4.2f)]
    public void LargeVehiclesStandInTheMiddleOfTheirCells(int side, float across, float depth)
    {
        var vehicle = new BattleCard { cardType = CARD_TYPE.CARD_TYPE_VEHICLE, size = new Vector2(2, 2), motionType = MOTION_TYPE.FLOAT };
        var place = CardPlace.Of(vehicle, new BattleCell(side, 0, 2));
        // The expected numbers are in the side's own measures, which OnStage turns into a place on
        // the stage. One distance checks all three axes together.
        Assert.Equal(0, Vector3.Distance(CardPlace.OnStage(side, new Vector3(across, 0, depth)), place), 0.001f);
    }
}
