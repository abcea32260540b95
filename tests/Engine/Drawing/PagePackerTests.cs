namespace Orvo.Engine.Tests;

using SkiaSharp;

public class PagePackerTests
{
    [Fact]
    public void PlacesNeverOverlapAndAreUsedAgain()
    {
        var random = new Random(3);
        var packer = new PagePacker(512);
        var used = new List<SKRectI>();
        for (int i = 0; i < 3000; i++)
        {
            int width = random.Next(5, 60), height = random.Next(5, 60);
            if (packer.TryPlace(width, height, out var place))
            {
                Assert.True(place.Width >= width && place.Height >= height && SKRectI.Create(512, 512).Contains(place));
                Assert.DoesNotContain(used, other => other.IntersectsWith(place));
                used.Add(place);
            }
            else
            {
                int index = random.Next(used.Count);
                packer.Free(used[index]);
                used.RemoveAt(index);
            }
        }

        Assert.True(used.Sum(place => place.Width * place.Height) > 512 * 512 / 2);
    }
}
