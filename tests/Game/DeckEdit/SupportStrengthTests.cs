/*
 * Checks how the cards of a support deck add up to ability levels. Abilities builds characters
 * from field lists, puts them on a support grid and returns what SupportStrength.CalcRaceStrength
 * finds. The tests then read level, contributing cards, missing strength and description from each
 * AbilityParams, and pass changed copies to DeckEditAbilityManager to see which levels are
 * celebrated.
 */
namespace Orvo.Game.Tests;

using Orvo.DeckEdit;
using Orvo.Editors;

public sealed class SupportStrengthTests
{
    /// <summary>
    /// Levels 1, 2 and 3 need a strength of 1, 3 and 5. Only two effects are given, and no
    /// ability_race, so a test that depends on the race must add its own.
    /// </summary>
    const string Ability = "ability_name=A ability_id=1 ability_thresholds_num=3 ability_thresholds1=1 ability_thresholds2=3 ability_thresholds3=5 "
        + "ability_effects1=4 ability_effects2=6.5 ability_comment=plain";

    /// <summary>Race 64 has the bit 6, race 512 the bit 9.</summary>
    [Theory]
    [InlineData("ability_race=64", "race=64 kindvalue=2", "1 lv2 12 6:1.5")]
    [InlineData("ability_race=576", "race=64 kindvalue=2", "1 lv0 12 9:1")]
    [InlineData("ability_race=576", "race=512 kindvalue=4", "1 lv1 12 6:1.5")]
    [InlineData("ability_race=64", "race=64 kindvalue=1.25", "1 lv1 12 6:0.2")]
    [InlineData("ability_race=0", "race=64 kindvalue=9", "1 lv0 1 ")]
    [InlineData("ability_race=64 is_support_card=1 evo_lvl=2", "race=64", "1 lv3 1 ")]
    [InlineData("ability_race=64", $"race=512 kindvalue=5 {Ability} ability_race=512", "2 lv3 2 ")]
    [InlineData("ability_race=64", $"race=512 kindvalue=1 {Ability} ability_race=512", "1 lv1 1 6:1.5")]
    public void TheWeakestRaceAndTheBestCardDecide(string first, string second, string expected)
    {
        // Two cards with the same ability_id must leave one entry: the higher level wins, and on a
        // tie the first card. In the first case 1.5 + 2 = 3.5 reaches level 2 and lacks 1.5 to 5.
        // With races 64 and 512 both asked for, 1.5 and 4 give level 1, as the weaker decides.
        var found = Assert.Single(Abilities($"race=64 kindvalue=1.5 {Ability} {first}", second));
        string missing = string.Join(' ', found.GetNotEnoughRace().Select(static race => $"{race.Race}:{race.Missing}"));
        Assert.Equal(expected, $"{found.Card.Serial} lv{found.Lv} {string.Concat(found.NeedCards.Select(static card => card.Serial))} {missing}");
    }

    /// <summary>
    /// Strength 3 is level 2, so {0} becomes the second effect, 6.5. Below level 1 the plain
    /// comment is shown. For a support turn the numbers are start, effect and duration, and a
    /// broken template comes out unchanged.
    /// </summary>
    [Theory]
    [InlineData("kindvalue=0 ability_comment_default=by{0}", "plain")]
    [InlineData("kindvalue=3 ability_comment_default=by{0}", "by6.5")]
    [InlineData("kindvalue=1 ability_comment_default={0}/{1}/{2} is_support_turn=1 ability_start_turn=3 ability_continue_turn=2", "3/4/2")]
    [InlineData("kindvalue=1 ability_comment_default=by{7}{", "by{7}{")]
    public void TheDescriptionHasTheNumbersOfTheLevel(string fields, string expected) =>
        Assert.Equal(expected, Abilities($"race=64 ability_race=64 {Ability} {fields}")[0].Description);

    [Theory]
    [InlineData("", new[] { 1, 2, 3, 3 }, new[] { false, false, true, false })]
    [InlineData("", new[] { 3 }, new[] { true })]
    [InlineData("is_support_card=1", new[] { 1, 1, 2 }, new[] { true, false, true })]
    public void OnlySomeLevelsAreCelebrated(string flag, int[] levels, bool[] expected)
    {
        var ability = Abilities($"{Ability} {flag}")[0];
        // One manager has to see all the levels, because the answer depends on the level before:
        // the second 3 in a row is not celebrated. ToArray runs each step once and in order.
        var manager = new DeckEditAbilityManager();
        Assert.Equal(expected, levels.Select(level =>
        {
            manager.UpdateList([ability with { Lv = level }]);
            return manager.GetAbilityParams(0)!.IsLvMaxAnimation;
        }).ToArray());
    }

    static IReadOnlyList<AbilityParams> Abilities(params string[] cards)
    {
        var support = new DeckGrid(isSupport: true);
        foreach (var card in TestCards.Characters(cards).CardSerialDic.Values)
            support.SetCardProcess(card, card.Index);
        return SupportStrength.CalcRaceStrength(support).Abilities;
    }
}
