namespace Orvo.Engine.Tests;

using System.Globalization;

public class DebouncerTests
{
    /// <param name="clicks">Presses and releases of the left and the right button, each with its time in milliseconds.</param>
    [Theory]
    [InlineData("L5 l90 L150 l220", "L5 l90 L150 l220")] // a quick double click
    [InlineData("L5 l6 L7 l8 L300 l380", "L5 l6 L300 l380")]
    [InlineData("L5 l6 L26 l27 L47 l48", "L5 l6")]
    [InlineData("L5 l90 R95 r170", "L5 l90 R95 r170")]
    public void OnlyClicksByHandCount(string clicks, string expected)
    {
        var debouncer = new Debouncer();
        var counted = clicks.Split(' ').Where(click =>
            !debouncer.IsBounce(char.ToLowerInvariant(click[0]), char.IsUpper(click[0]), TimeSpan.FromMilliseconds(int.Parse(click[1..], CultureInfo.InvariantCulture))));
        Assert.Equal(expected, string.Join(' ', counted));
    }
}
