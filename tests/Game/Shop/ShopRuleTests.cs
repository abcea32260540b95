/*
 * Pins down the wording of the purchase question, the monthly limit by band and the row of page
 * buttons in the history. Each test is a table of inputs and expected results that stands by
 * itself and needs no running game.
 */
namespace Orvo.Game.Tests;

using Orvo.Shop;

public class ShopRuleTests
{
    [Theory]
    [InlineData("en", "Pay and proceed to this pack? Really.", "Pay and proceed to Vault?")]
    [InlineData("en", "Stop at this?", "StopVault?")]
    [InlineData("en", "Buy it?", "Vault\nBuy it?")]
    [InlineData("en", "What? Go to it.", "Vault\nWhat? Go to it.")]
    [InlineData("ja", "<div><span>これ</span>を購入しますか？</div>", "Vaultを購入しますか？")]
    [InlineData("ja", "購入しますか？", "Vault\n購入しますか？")]
    [InlineData("de", "Kaufen?", "Vault\nKaufen?")]
    public void TheQuestionAlwaysNamesThePack(string language, string label, string expected) =>
        Assert.Equal(expected, ConfirmationText.Of(language, label, "Vault"));

    /// <summary>
    /// With 4000 spent, band 10 ends at 5000 and band 20 at 9000, both included: 4000 + 1000
    /// passes, 4000 + 1001 does not. A plain int sum with int.MaxValue would turn negative, yet
    /// that amount must be refused.
    /// </summary>
    [Theory]
    [InlineData(10, 1000, true)]
    [InlineData(10, 1001, false)]
    [InlineData(20, 5000, true)]
    [InlineData(20, 5001, false)]
    [InlineData(20, int.MaxValue, false)]
    [InlineData(30, 99999, true)]
    public void MinorsMayReachTheirLimit(int band, int amount, bool isAllowed) =>
        Assert.Equal(isAllowed, new MonthlyLimit(5000, 9000, Spent: 4000).Allows(band, amount));

    [Theory]
    [InlineData(1, 1, "")]
    [InlineData(1, 3, "1 2 3 ≫2")]
    [InlineData(2, 3, "≪1 1 2 3 ≫3")]
    [InlineData(3, 3, "≪2 1 2 3")]
    [InlineData(5, 9, "≪4 3 4 5 6 7 ≫6")]
    [InlineData(9, 9, "≪8 5 6 7 8 9")]
    public void PageButtonsSurroundThePage(int page, int pages, string expected)
    {
        var history = HistoryPage.Read($$"""{"All_Page_Count":"{{pages}}","Page_Count":"0","Current_Page":"{{page}}"}""", key => key)!;
        // A number button prints its label alone, an arrow its label and its target: page 5 of 9
        // gives ≪4, then 3 to 7, then ≫6.
        Assert.Equal(expected, string.Join(' ', history.Buttons(5).Select(b => b.Label == $"{b.Page}" ? b.Label : b.Label + b.Page)));
    }
}
