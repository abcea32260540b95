namespace Orvo.Gallery.Tests;

using SkiaSharp;

/// <summary>Finds words that lie on other words, and buttons that lie on either, with nothing between them that hides the lower one.</summary>
static class Crowding
{
    /// <summary>The pixels by which things may touch.</summary>
    const int Touch = 2;

    public static IEnumerable<string> In(World world)
    {
        ScreenItem[] items =
        [
            .. ScreenItem.In(world).Where(static item => item.Object.Above<Canvas>() is { Ground.inSpace: false })
                .OrderBy(static item => item.Object.Above<Canvas>()!.Ground.order),
        ];
        var things = items.Index()
            .SelectMany(static item => PlacesOf(item.Item), static (item, place) => (item.Index, item.Item.Object, Place: place)).ToList();
        return from lower in things
               from upper in things
               where upper.Index > lower.Index && !upper.Object.IsWithin(lower.Object)
               let common = SKRect.Intersect(lower.Place, upper.Place)
               where common.Width > Touch && common.Height > Touch
               where !items[lower.Index..upper.Index].Any(item => Hides(item, common) && !item.Object.IsWithin(lower.Object))
               select $"{upper.Object.Path} lies on {lower.Object.Path}";
    }

    static bool Hides(in ScreenItem item, SKRect place) => item.Object.Get<Image>() is { color.A: > 0.5f } && item.Area.Contains(place);

    /// <summary>Finds the place of a control, or of each line of a text. What fills half the window is the ground of a dialog.</summary>
    static IEnumerable<SKRect> PlacesOf(ScreenItem item)
    {
        if (item.Object.Get<Control>() != null)
        {
            var window = World.The<Display>().Layout.Area;
            return item.Area.Width * item.Area.Height * 2 < window.Width * window.Height ? [item.Area] : [];
        }

        if (item.Object.Get<Text>() is not { text.Length: > 0 } text)
            return [];
        var canvas = item.Object.Above<Canvas>()!;
        var box = canvas.ToPixels(item.Object);
        return from letter in text.Layout.Characters.ToArray()
               where letter.Character != ' '
               group letter by letter.Y into line
               let height = text.Layout.Size * text.Fonts.CapitalHeight
               let width = line.Last().X + line.Last().Advance * text.Layout.Size - line.First().X
               let letters = SKRect.Create(line.First().X, line.Key - height, width, height)
               select SKRect.Intersect(SKMatrix.CreateScaleTranslation(canvas.Scale, canvas.Scale, box.Left, box.Top).MapRect(letters), item.Area);
    }
}
