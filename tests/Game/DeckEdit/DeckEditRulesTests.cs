/*
 * Checks how the deck editor takes in its page and the server's replies. Pages are flat key=value
 * lists from TestCards.Page, read by DeckEditParams for settings and by DeckEditCardReader for
 * cards; replies go through DeckReply or a key lookup into DeckEditDeckManager. The last test is
 * one long sequence on a single manager, so each step starts from what the step before left in the
 * grid.
 */
namespace Orvo.Game.Tests;

using Orvo.DeckEdit;
using Orvo.Editors;
using static TestCards;

public sealed class DeckEditRulesTests
{
    readonly TestCards _cards = new();

    /// <summary>
    /// 300 is taken as it stands, while a number that names no deck (350, 700) ends at 100 just as
    /// text does.
    /// </summary>
    [Theory]
    [InlineData("deck_no=300", 300)]
    [InlineData("deck_no=350", 100)]
    [InlineData("deck_no=700", 100)]
    [InlineData("deck_no=x", 100)]
    public void ABadDeckNumberIsTheFirstDeck(string page, int expected) => Assert.Equal(expected, new DeckEditParams(Page(page)).DeckNo);

    [Fact]
    public void ThePageKeepsItsDefaultsWhereItIsUnreadable()
    {
        var parameters = new DeckEditParams(Page(
            "card_num_max_restrict=abc is_disable_auto=true is_disable_template_copy=True",
            "support_filter1=4 support_filter2=12 support_filter3=9 support_filter5=1"));
        // Only the spelling "True" sets a flag: "true" leaves IsDisableAuto false. The unreadable
        // "abc" leaves the maximum at 18.
        Assert.Equal((18, false, true), (parameters.Limits.CardNumMax, parameters.IsDisableAuto, parameters.IsDisableTemplateCopy));
        Assert.Equal([FilterType.Skill, FilterType.SupportAbility], parameters.SupportFilterTypeList);
    }

    [Fact]
    public void GapsAreSkippedAndDamageIsMended()
    {
        // The count claims two billion cards, so the reader has to finish without trying each
        // number. Serial 1 comes twice and the first is kept, card3 has an empty serial, card4 is
        // missing, and card5 is still reached.
        var cards = DeckEditCardReader.Read(new(Page(
            "chara_num=2000000000 card1_serial=1 card1_name=first card2_serial=1 card2_name=second card3_serial=",
            Card("card5", "serial=5 rare=9 atk=7.0 x_size=2 is_special=True ability_name=A ability_thresholds_num=-1 race=x")))).CardSerialDic;
        Assert.Equal(["first", ""], cards.Values.Select(static card => card.Name));
        var damaged = cards["5"];
        // Rarity 9 is cut to 4, "7.0" is no whole number and gives 0, and a width without a height
        // gives 1 × 1. The negative threshold count does not stop the flags from being set.
        Assert.Equal((4, 0, CardSize._1_1, BitFlag.Event | BitFlag.SupportAbility), (damaged.Rarity, damaged.Atk, damaged.Size, damaged.BitFlagData));
    }

    [Theory]
    [InlineData("a1 s2x10", "")]
    [InlineData("a1 s2x11", "stack_max costover_text")]
    [InlineData("b1 s2x5 s3x5", "card_num_over_text same_card_num_over_text same_character_num_over_text")]
    [InlineData("a1 b2", "costover_text same_character_num_over_text")]
    public void LimitsAreStrictAndToldInOrder(string places, string expected) => Assert.Equal(
        expected, string.Join(' ', new DeckLimits(13, 10, 2, true, true).BrokenBy(_cards.Grid(places))).Replace("caution_", ""));

    /// <summary>
    /// A reply may be JSON, plain or percent-encoded, or a form. Empty, cut off or foreign text
    /// counts as an error, and so does code 300, while a plain form such as result=1 passes.
    /// </summary>
    [Theory]
    [InlineData("""{"code":503}""", true)]
    [InlineData("%7B%22code%22:%22500%22%7D", true)]
    [InlineData("", true)]
    [InlineData("nonsense", true)]
    [InlineData("\n<html lang=\"en\">Bad gateway", true)]
    [InlineData("""{"code":500,"next":"/?retry=1""", true)]
    [InlineData("""{"code":300}""", true)]
    [InlineData("""{"code":200}""", false)]
    [InlineData("result=1", false)]
    public void ErrorCodesAndNonsenseAreErrors(string reply, bool isError) => Assert.Equal(isError, DeckReply.IsError(reply));

    /// <summary>
    /// Values are decoded after the split, a part without an equal sign is dropped, and of two
    /// equal keys the first stays: a is "b+c", not "2".
    /// </summary>
    [Fact]
    public void FormValuesEndAtASecondEqualSign() => Assert.Equal(
        new Dictionary<string, string> { ["a"] = "b+c", ["m"] = "x", ["e"] = "" }, DeckReply.GetWwwDic("a=b%2Bc&junk&m=x=y&a=2&e="));

    [Fact]
    public void OnlyASwitchChangesWhichCardsAreBarred()
    {
        var parameters = new DeckEditParams(Page("support_deck_slot_num=7 in_deck_text=deck in_support_deck_text=support placement_restrict_text=barred"));
        var deck = new DeckEditDeckManager(parameters, _cards.All, static fault => Assert.Fail(fault));
        // The unknown serial "nobody" must not be reported, since the fault callback fails the
        // test.
        deck.LoadProcess(Reply("support1=a restrict1=p restrict2=nobody"), isCopy: false);
        // A copy replaces the deck but keeps the support and barred cards, whereas the full load
        // after it clears b from the deck.
        deck.LoadProcess(Reply("deck1_card=b"), isCopy: true);
        Assert.Equal("support deck barred", Covers());
        deck.LoadProcess(Reply("support1=a restrict1=p restrict1_text=lost"), isCopy: false);
        Assert.Equal("support  lost", Covers());

        parameters.Switch(2, isSupport: true);
        deck.LoadSupportDeckProcess(Reply("support3=b deck9_card=a"), isCopy: false);
        Assert.Equal("deck support ", Covers());
        // Once switched to the support deck, only its own cells are saved: support3 is there and
        // deck9_card is not.
        Assert.Equal(["deck_no", "offence", "defense", "training", "support3"], deck.GetSaveSupportDeckPostParams().Keys);

        static Func<string, string?> Reply(string pairs) => key => Page(pairs)[key].Text;
        // A card without a cover adds an empty piece, hence the two blanks in "support  lost" and
        // the blank at the end of "deck support ".
        string Covers() => string.Join(' ', "abp".Select(serial => parameters.CoverOf(_cards[$"{serial}"], deck.Grid)));
    }
}
