namespace Orvo.Engine.Tests;

public class OrderTests
{
    [Fact]
    public void SortingNumbersComeFirstThenTheFartherThings()
    {
        ulong[] inOrder =
        [
            DrawOrder.Key(-334), DrawOrder.Key(-1, 5), DrawOrder.Key(0, 1000), DrawOrder.Key(0, 0.5f), DrawOrder.Key(0), DrawOrder.Key(0, -3),
            DrawOrder.Key(1, 9999), DrawOrder.Key(int.MaxValue),
        ];
        Assert.Equal(inOrder.Order(), inOrder);
        Assert.Equal(inOrder.Length, inOrder.Distinct().Count());
    }

    [Fact]
    public void EqualKeysKeepTheirOrder()
    {
        var random = new Random(1);
        ulong[] keys = Enumerable.Range(0, 5000).Select(_ => DrawOrder.Key(random.Next(-20, 20), random.Next(8))).ToArray();
        var sorted = new KeySorter().Sort(keys).ToArray();

        var expected = keys.Select((key, index) => new KeySorter.Entry(key, index)).OrderBy(entry => entry.Key);
        Assert.Equal(expected, sorted);
    }
}
