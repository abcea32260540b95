namespace Orvo.Gallery.Tests;

using Orvo.Editors;
using Orvo.Shell;
using SkiaSharp;

/// <summary>Tells where words and controls have no place of their own.</summary>
static class Placement
{
    /// <summary>The pixels by which things may touch.</summary>
    const int Touch = 2;

    /// <summary>
    /// Tells where the words and pictures in each object stand, from the upper left corner and roughly, as the record of the page tells
    /// it for the first of them; and of things in space, how large they are. What never rests is left out.
    /// </summary>
    public static string[] OfParts(World world)
    {
        var layout = World.The<Display>().Layout;
        var items = ScreenItem.In(world).Where(static item => !IsRestless(item.Object)).ToList();
        return
        [
            .. from item in items
               where item.Object.Children.Count == 0 && IsFlat(item)
               group item by item.Object.Parent into parts
               where parts.Count() > 1
               select $"{ScreenText.PathOf(parts.Key!)}: {string.Join(", ", parts.Select(part => $"{part.Object.Name} {PlaceOf(part.Area)}"))}",
            .. from item in items
               where !IsFlat(item) && Steps(item.Area.Width) * Steps(item.Area.Height) > 1
               select $"{ScreenText.PathOf(item.Object)}: {Steps(item.Area.Width)}×{Steps(item.Area.Height)}",
            .. from element in Controller.PageElements
               where element.Text.Length > 0
               group element by ScreenText.HolderOf(element.Path) into parts
               select $"{parts.Key}: {string.Join(", ", parts.Select(part => $"{part.Type} {PlaceOf(part.Area)}"))}",
        ];

        string PlaceOf(SKRect area) => $"{Steps(area.MidX - layout.Area.Left)},{Steps(area.MidY - layout.Area.Top)}";

        int Steps(float pixels) => (int)MathF.Round(pixels / layout.Scale / ScreenText.UnitsOfAStep);
    }

    /// <summary>Finds words that lie on other words, and buttons that lie on either, with nothing between them that hides the lower one.</summary>
    public static IEnumerable<string> Overlaps(World world)
    {
        ScreenItem[] items =
        [
            .. ScreenItem.In(world).Where(static item => IsFlat(item) && item.Object.Above<DeckEditFollow>() == null) // a card that is dragged lies on others
                .OrderBy(static item => item.Object.Above<Canvas>()!.Ground.order),
        ];
        var things = items.Index()
            .SelectMany(static item => PlacesOf(item.Item), static (item, place) => (item.Index, item.Item.Object, Place: place)).ToList();
        return from lower in things
               from upper in things
               where upper.Index > lower.Index && !upper.Object.IsWithin(lower.Object)
               where IsShared(lower.Place, upper.Place, out var common) && !items[lower.Index..upper.Index].Any(item => Hides(item, lower.Object, common))
               select $"{upper.Object.Path} lies on {lower.Object.Path}";
    }

    /// <summary>Finds texts of a page that lie on others. An element has the words of all in it.</summary>
    public static IEnumerable<string> OverlapsInPage()
    {
        var texts = Controller.PageElements.Where(static element => element is { Type: not "Image", Text.Length: > 0 }).ToList();
        return from one in texts
               from other in texts
               where IsShared(one.Area, other.Area, out _) && !one.Text.Contains(other.Text) && !other.Text.Contains(one.Text)
               select $"\"{one.Text}\" lies on \"{other.Text}\"";
    }

    /// <summary>Tells whether a control or text reaches beyond the object that holds it, and is seen there.</summary>
    public static bool SticksOut(in ScreenItem item)
    {
        if (!IsFlat(item) || item.Object.Above<Mask>() != null)
            return false;
        var canvas = item.Object.Above<Canvas>()!;
        var holder = item.Object.Parent;
        while (holder != null && canvas.ToPixels(holder) is { Width: <= Touch } or { Height: <= Touch })
            holder = holder.Parent;
        var room = SKRect.Inflate(holder == null ? World.The<Display>().Layout.Area : canvas.ToPixels(holder), Touch, Touch);
        return PlacesOf(item).Any(place => !room.Contains(place));
    }

    static bool IsRestless(SceneObject? item) => item != null && (item.Get<Animator>() is { IsLooping: true } || IsRestless(item.Parent));

    static bool IsFlat(ScreenItem item) => item.Object.Above<Canvas>() is { Ground.inSpace: false };

    static bool IsShared(SKRect one, SKRect other, out SKRect common)
    {
        common = SKRect.Intersect(one, other);
        return common.Width > Touch && common.Height > Touch;
    }

    /// <summary>Tells whether a picture may hide what lies below. A tag may lie on a control, but only bars and dialogs over words.</summary>
    static bool Hides(in ScreenItem item, SceneObject lower, SKRect place) =>
        item.Object.Get<Image>() is { color.A: > 0.5f } && item.Area.Contains(place) && !item.Object.IsWithin(lower)
        && (lower.Get<Control>() != null || item.Area.Width > World.The<Display>().Layout.Area.Width * 0.8f);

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
               let place = SKRect.Intersect(SKMatrix.CreateScaleTranslation(canvas.Scale, canvas.Scale, box.Left, box.Top).MapRect(letters), item.Area)
               where !place.IsEmpty
               select place;
    }
}
