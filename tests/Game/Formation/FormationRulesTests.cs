/*
 * Checks the rules behind the formation editor without opening a screen: how the fields of a page
 * become cards, when a field is over its limits, what a save sends and which replies count as a
 * field. Pages, cards and grids are made from short texts by the helpers of TestCards.
 */
namespace Orvo.Game.Tests;

using Orvo.DeckEdit;
using Orvo.Editors;
using Orvo.Formation;
using static TestCards;

public sealed class FormationRulesTests
{
    [Fact]
    public void ListsEndAtAGapAndValuesDecideTheKind()
    {
        // Card 3 repeats serial "a" and is kept once; card 5 is lost because there is no card 4. A
        // number owned makes "b" a stack, and "w" without durability becomes a character. Stacks
        // come last, though the page names them first.
        var cards = FormationCardReader.LoadCardData(Page(
            "stack1_serial=s stack1_have_num=3 card1_serial=a card2_serial=b card2_have_num=2 card3_serial=a card5_serial=lost",
            "vehicle1_serial=v vehicle1_durability=12/15 vehicle2_serial=w")).CardSerialDic.Values;
        Assert.Equal("a:Character b:Stack v:Vehicle w:Character s:Stack", string.Join(' ', cards.Select(static card => $"{card.Serial}:{card.CardTypeData}")));
        Assert.Equal("12/15", cards.Single(static card => card.Serial == "v").Durability);
    }

    /// <summary>The newest come first, so the leader would be the first to be lost.</summary>
    [Fact]
    public void BothEditorsReadACollectionOfYearsToItsEnd()
    {
        const int Cards = 4500;
        var page = Page([$"chara_num={Cards}", .. Enumerable.Range(1, Cards).Select(static number => $"card{number}_serial={number}")]);
        var formation = FormationCardReader.LoadCardData(page);
        var deck = DeckEditCardReader.Read(new(page));
        Assert.Equal((Cards, Cards), (formation.CardSerialDic.Count, deck.CardSerialDic.Count));
    }

    /// <summary>
    /// "0" and "false" still set the pilot and event flags, and only an empty text leaves the pilot
    /// out. The leader is stricter: "1" sets it, "true" does not. A skill counts as soon as its
    /// field is there, even when empty.
    /// </summary>
    [Theory]
    [InlineData("is_pilot=0 is_special=false is_leader=1", "Leader, Pilot, Event", false)]
    [InlineData("is_pilot= is_leader=true skill=", "None", true)]
    public void AnyTextIsAFlag(string fields, string flags, bool hasSkill)
    {
        var card = FormationCardReader.LoadCardData(Page(Card("card1", $"serial=a {fields}"))).Find("a")!;
        Assert.Equal((flags, hasSkill), ($"{card.BitFlagData}", card.HasSkill));
    }

    /// <summary>
    /// Card "a" costs 12, so a limit of 12 passes and 11 warns. A limit that is no number limits
    /// nothing. Units may reach 180, and their warning comes before that of the cost.
    /// </summary>
    [Theory]
    [InlineData("cost_max=12", "a1", "")]
    [InlineData("cost_max=11", "a1", "dear\ncheaper")]
    [InlineData("cost_max=lots", "a1", "")]
    [InlineData("cost_max=9999", "s1x180", "")]
    [InlineData("cost_max=9999", "s1x181", "units")]
    [InlineData("cost_max=1", "s1x181", "units / dear\ncheaper")]
    public void TheWarningNamesEachLimit(string cap, string places, string expected)
    {
        var page = new FormationPage(Page(cap, "stack_num_header_text=units caution_costover_text=dear caution_costover_story=cheaper"));
        var field = new TestCards().Grid(places);
        Assert.Equal((expected, expected != ""), (page.OverLimitText(field), page.IsOverLimit(field)));
    }

    /// <summary>
    /// Only "1" means the reformed layout; "true" still counts as the classic one.
    /// </summary>
    [Theory]
    [InlineData("is_reformed=1", "")]
    [InlineData("is_reformed=true", "save_deck_template")]
    public void OnlyTheClassicLayoutNamesATemplate(string page, string keys) =>
        Assert.Equal(keys, string.Join(' ', new FormationPage(Page(page)).SaveFields(new DeckGrid(), 0).Keys));

    /// <summary>
    /// A pair is split at its first "=", its value is not unescaped, and the first of two equal
    /// keys wins. A reply with the reload flag alone is an empty field, but a single broken pair
    /// makes the whole reply null.
    /// </summary>
    [Theory]
    [InlineData("deck1_card=a%20b=c&deck1_card=2&reload_flag=1&x=1", "a%20b=c")]
    [InlineData("reload_flag=1", "")]
    [InlineData("", null)]
    [InlineData("deck1_card=1&junk&reload_flag=1", null)]
    [InlineData("<html lang=\"en\">", null)]
    [InlineData("<p>Please reload", null)]
    [InlineData("""{"code":500,"message":"reload=1"}""", null)]
    public void ALoadIsReadWholeOrNotAtAll(string reply, string? expected) =>
        Assert.Equal(expected, FormationReply.ReadField(reply) is { } pairs ? string.Join(' ', pairs.Values) : null);
}
