/*
 * Checks which cards the editor's list shows and in what order. Four characters with serials 1 to
 * 4 are given to a DeckEditClassifyManager; a test sets its filter, sort or race choice, and
 * Listed runs Execute and joins the serials. The expected strings are therefore the list itself,
 * read from the top.
 */
namespace Orvo.Game.Tests;

using Orvo.Editors;

public sealed class ClassifyTests
{
    /// <summary>
    /// The cards are made to tie: 1 and 3 have the same attack, and 2 and 4 have no skill. Card 3
    /// has no range, so it belongs to neither range filter.
    /// </summary>
    readonly DeckEditClassifyManager _classify = new(TestCards.Characters(
        "name=zed atk=5 side=1 range=Short race=3 skill=B skill_lvl=1",
        "name=Émile atk=9 side=2 range=Long race=2 ex_atk_text=REPAIR is_special=1",
        "name=Fay atk=5 side=1 race=64 ex_atk_text=heal skill=A ability_name=Oath",
        "name=al atk=1 side=3 range=Medium race=8"));

    string Listed => string.Concat(_classify.Execute().Select(static card => card.Serial));

    [Theory]
    [InlineData("Light", "13")]
    [InlineData("Skill", "1")]
    [InlineData("S_Range", "1")]
    [InlineData("M_L_Range", "234")]
    [InlineData("Healer_Mechanic", "2")]
    [InlineData("EventPower", "2")]
    [InlineData("SupportAbility", "3")]
    public void FiltersKeepTheOrder(string filter, string expected)
    {
        _classify.FilterChoice = Enum.Parse<FilterType>(filter);
        Assert.Equal(expected, Listed);
    }

    [Theory]
    [InlineData("Atk_Desc", "2134")]
    [InlineData("Atk_Asc", "4132")]
    [InlineData("CardName_Desc", "4231")]
    [InlineData("CardName_Asc", "1324")]
    [InlineData("SkillName_Desc", "2431")]
    [InlineData("SkillName_Asc", "1324")]
    public void SortsAreStableAndIgnoreCaseAndAccents(string sort, string expected)
    {
        // Equal cards keep their list order in both directions: 1 stands before 3 whether attack
        // rises or falls. For names, Desc runs from A to Z, with Émile between al and Fay, and
        // cards without a skill come first.
        _classify.SortChoice = Enum.Parse<SortType>(sort);
        Assert.Equal(expected, Listed);
    }

    /// <summary>Each card is the best in one thing.</summary>
    [Fact]
    public void EachNumberHasItsOwnOrder()
    {
        // Rarity uses 4 because the reader cuts higher values down to that.
        var cards = TestCards.Characters("lvl=9", "atk=9", "def=9", "cost=9", "rare=4", "skill=A skill_lvl=9", "acc=9", "eva=9").CardSerialDic.Values;
        SortType[] sorts =
        [
            SortType.Lv_Desc, SortType.Atk_Desc, SortType.Def_Desc, SortType.Cost_Desc,
            SortType.Rarity_Desc, SortType.SkillLv_Desc, SortType.Acc_Desc, SortType.Eva_Desc,
        ];
        Assert.Equal("12345678", string.Concat(sorts.Select(sort => DeckEditClassifyManager.Sort(sort, cards)[0].Serial)));
        // Adding 1 turns a Desc into its Asc, which relies on the enum keeping each pair side by
        // side. All other cards tie, so the best one must come last.
        Assert.Equal("12345678", string.Concat(sorts.Select(sort => DeckEditClassifyManager.Sort(sort + 1, cards)[^1].Serial)));
    }

    [Theory]
    [InlineData(3, false, false, "12")]
    [InlineData(3, true, false, "1")]
    [InlineData(0, false, false, "")]
    [InlineData(0, true, false, "1234")]
    [InlineData((long)Races.Named, false, false, "123")]
    [InlineData((long)Races.Named, false, true, "1234")]
    public void RacesMatchAnyOrAll(long races, bool needsAll, bool isSupport, string expected)
    {
        // Race 3 is made of the bits 1 and 2: card 1 has both and card 2 only the second, so "any"
        // lists 12 and "all" lists 1. With no race chosen, "any" matches no card and "all" matches
        // every card. Card 4's race is not in Named, yet the support list shows it.
        _classify.RaceChoice = new RaceFilter((Race)races, needsAll);
        if (isSupport)
            _classify.SetUiFilterSupport([]);
        Assert.Equal(expected, Listed);
    }

    /// <summary>
    /// A dark filter and an empty race choice would leave no character, but both stacks are still
    /// listed.
    /// </summary>
    [Fact]
    public void OnlyCharactersAreFiltered() => Assert.Equal(
        2, new DeckEditClassifyManager(new TestCards().All) { Kind = CardType.Stack, FilterChoice = FilterType.Dark, RaceChoice = new(0) }.Execute().Count);
}
