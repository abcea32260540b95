// One page after another in each class would leave half of the processor's cores idle.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]

namespace Orvo.Gallery.Tests;

using Orvo.Apps;
using Orvo.Core;
using Orvo.Gallery;
using Orvo.Shell;
using Orvo.Shop;
using SkiaSharp;

// A class for each language: one can be run alone.
public class EnglishGalleryTests(Record record) : GalleryTests(Consts.Language.EN, record);

public class FrenchGalleryTests(Record record) : GalleryTests(Consts.Language.FR, record);

public class GermanGalleryTests(Record record) : GalleryTests(Consts.Language.DE, record);

public class JapaneseGalleryTests(Record record) : GalleryTests(Consts.Language.JA, record);

/// <summary>
/// Every page of the gallery, in every language: no error, no text without room, no garbage once it has settled, Back leads out,
/// and what is seen is what the record says.
/// </summary>
public abstract class GalleryTests(string language, Record record) : IClassFixture<Record>
{
    const int QuietSteps = 60;

    /// <summary>These only show art: the record has their sounds.</summary>
    static readonly string[] Art = ["Art", "Skills", "Weapon hits", "Weapons"];

    public static TheoryData<string> Pages =>
        new(State.All.Select(state => state.Name).Where(name => Record.Renewed is null or "all" || AreaOf(name) == Record.Renewed));

    [Theory]
    [MemberData(nameof(Pages))]
    public void PageIsSound(string name)
    {
        using var game = new TestGame();
        var world = game.World;
        SystemData.SetDefaultLanguage(language);
        SystemData.SetDefaultLocale(language); // the server's texts follow this one
        var heard = new SortedSet<string>(StringComparer.Ordinal);
        world.Log.Written += entry =>
        {
            if (entry.Kind == "sound")
                heard.Add(entry.Message);
        };
        bool isReached = GalleryRunner.Settle(world, State.All.First(state => state.Name == name));

        Assert.True(isReached, "It was never reached.");
        string[] seen = Art.Contains(AreaOf(name)) ? [] : ScreenText.Of(world, onlyWords: language != Consts.Language.EN);

        // A translation only differs in its words: the rest stands in the English record.
        string[] sounds = language == Consts.Language.EN && heard.Count > 0 ? [$"Sounds: {string.Join(", ", heard)}"] : [];
        record.Check($"{language}/{AreaOf(name)}", name.Split('/', 2)[^1], [.. seen, .. sounds]);
        if (language == Consts.Language.EN && !Art.Contains(AreaOf(name)))
            record.Check($"places/{AreaOf(name)}", name.Split('/', 2)[^1], Placement.OfParts(world));
        world.AssertNoErrors();
        Assert.Empty(TextsWithoutRoom(world));
        Assert.Empty(Placement.Overlaps(world));
        Assert.Empty(Placement.OverlapsInPage());
        Assert.Empty(TextsWithoutContrast(world));
        Assert.Equal(0, GarbageOfAStep(world));
        AssertThatBackIsForTheTopmost(world, heard);
        world.AssertNoErrors();
    }

    static string AreaOf(string page) => page.Split('/')[0];

    /// <summary>Rows may end in dots, and lines in a window of their own move past it; nothing else is cut, or runs out of its box.</summary>
    static IEnumerable<string> TextsWithoutRoom(World world) =>
        from item in ScreenItem.In(world)
        let text = item.Object.Get<Text>()
        where text is { IsRunning: true, overflow: not TextOverflow.dots } && item.Object.Box!.Width > 0 && !text.Layout.IsWhole
            && (text.wrap || item.Object.Above<Mask>() == null)
        select $"{item.Object.Path}: \"{text.text}\"";

    /// <summary>In a page, at least half of a text's place must be clearly brighter or darker than its letters.</summary>
    static IEnumerable<string> TextsWithoutContrast(World world) =>
        from page in world.All<PageSurfaceView>()
        from element in page.Browser.Elements
        where element is { Type: not "Image", Text.Length: > 0 }
        let area = SKRectI.Round(element.Area)
        let pixels = from y in Enumerable.Range(area.Top, area.Height)
                     from x in Enumerable.Range(area.Left, area.Width)
                     select page.Browser.Picture!.GetPixel(x, y)
        let different = pixels.Count(pixel => Math.Abs(BrightnessOf(pixel) - BrightnessOf(element.Color)) > 60)
        where different * 2 < area.Width * area.Height
        select $"{element.Path}: \"{element.Text}\" in {element.Color}";

    static double BrightnessOf(SKColor color) => 0.3 * color.Red + 0.59 * color.Green + 0.11 * color.Blue;

    /// <summary>Escape closes the topmost of what lies over the screen, or waits for its answer; whatever is behind that hears nothing.</summary>
    static void AssertThatBackIsForTheTopmost(World world, SortedSet<string> heard)
    {
        if (world.All<InputField>().Any(static field => field.IsFocused))
            PressBack(world); // typing ends first
        for (int count = Controller.Overlays.Count; count > 0; count--)
        {
            var open = Controller.Overlays;
            var top = open[^1];
            bool isBusy = Controller.ProcessingState != Dialog.StateType.Idle && top is not StoreSheet;
            bool mustStay = isBusy || !top.Cancelable;
            heard.Clear();
            PressBack(world);

            // After a failed start the same error may come again.
            var left = Controller.Overlays.Where(overlay => overlay == top || overlay.Caption != top.Caption);
            Assert.Equal(Captions(mustStay ? open : open.SkipLast(1)), Captions(left));
            if (mustStay)
                return;
            Assert.True(heard.Count > 0, $"{top.Caption} closes without a sound");
        }

        PressBack(world); // it may ask whether to leave
    }

    static string Captions(IEnumerable<IOverlay> overlays) => string.Join(" | ", overlays.Select(static overlay => overlay.Caption));

    static void PressBack(World world)
    {
        World.The<Display>().Desktop.Input.Press(Key.Escape);
        world.Run(QuietSteps);
    }

    /// <summary>The median: now and then a screen may ask its server for news.</summary>
    static long GarbageOfAStep(World world)
    {
        world.Run(QuietSteps);
        return Enumerable.Range(0, QuietSteps).Select(_ => Garbage.Of(world.Step)).Order().ElementAt(QuietSteps / 2);
    }
}
