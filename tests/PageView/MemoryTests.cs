namespace Orvo.Pages.Tests;

/// <summary>
/// What pages may take of the memory. They load on several threads, so all that the program allocates is counted, and no other test runs
/// meanwhile.
/// </summary>
[CollectionDefinition(nameof(MemoryTests), DisableParallelization = true)]
[Collection(nameof(MemoryTests))]
public class MemoryTests
{
    [Theory]
    [InlineData("&")]
    [InlineData("b,")]
    public void NestedRulesDoNotGrowBeyondMeasure(string repeated)
    {
        string nested = string.Concat(Enumerable.Repeat(repeated, 9000 / repeated.Length));
        string html = $"<style>{new string('a', 9000)}{{{nested}b{{color:red}}}}</style><p>x";
        long before = GC.GetTotalAllocatedBytes();
        using var page = TestPage.Show(html);
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 200 << 20);
    }
}
