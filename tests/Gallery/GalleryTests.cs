namespace Orvo.Gallery.Tests;

using Orvo.Apps;
using Orvo.Gallery;
using Orvo.Host;
using Orvo.Shell;

// A class for each language: they run side by side.
public class EnglishGalleryTests() : GalleryTests(Consts.Language.EN);

public class FrenchGalleryTests() : GalleryTests(Consts.Language.FR);

public class GermanGalleryTests() : GalleryTests(Consts.Language.DE);

public class JapaneseGalleryTests() : GalleryTests(Consts.Language.JA);

/// <summary>Every page of the gallery, in every language: no error, no text without room, no garbage once it has settled, and Back leads out.</summary>
public abstract class GalleryTests(string language)
{
    const int QuietSteps = 60;

    public static TheoryData<string> Pages => new(State.All.Select(state => state.Name));

    [Theory]
    [MemberData(nameof(Pages))]
    public void PageIsSound(string name)
    {
        using var folder = new TempFolder();
        using var world = new World(new TestClock(), seed: 1);
        Launcher.Configure(world, folder.Path, new NoWindow());
        SystemData.SetDefaultLanguage(language);
        bool isReached = GalleryRunner.Settle(world, State.All.First(state => state.Name == name));

        Assert.True(isReached, "It was never reached.");
        world.AssertNoErrors();
        Assert.Empty(TextsWithoutRoom(world));
        Assert.Equal(0, GarbageOfAStep(world));
        Assert.Empty(DialogsThatBackLeavesOpen(world));
        world.AssertNoErrors();
    }

    /// <summary>Rows may end in dots, and lines in a window of their own move past it; nothing else is cut, or runs out of its box.</summary>
    static IEnumerable<string> TextsWithoutRoom(World world) =>
        from item in ScreenItem.In(world)
        let text = item.Object.Get<Text>()
        where text is { IsRunning: true, overflow: not TextOverflow.dots } && item.Object.Box!.Width > 0 && !text.Layout.IsWhole
            && (text.wrap || item.Object.Above<Mask>() == null)
        select $"{item.Object.Path}: \"{text.text}\"";

    /// <summary>The player must wait out the spinner, and answer some dialogs. Where none is left, Back may ask whether to leave.</summary>
    static IEnumerable<string> DialogsThatBackLeavesOpen(World world)
    {
        bool mustStay = Controller.ProcessingState != Dialog.StateType.Idle
            || Controller.Dialogs.Any(static dialog => dialog is not SpinnerDialog && !dialog.Cancelable);
        var open = Controller.Dialogs.Where(dialog => dialog is not SpinnerDialog && !mustStay).ToList();
        for (int i = 0; i < Math.Max(1, open.Count); i++)
        {
            World.The<Display>().Desktop.Input.Press(Key.Escape);
            world.Run(QuietSteps);
        }

        return open.Intersect(Controller.Dialogs).Select(static dialog => dialog.Caption);
    }

    /// <summary>The median: now and then a screen may ask its server for news.</summary>
    static long GarbageOfAStep(World world)
    {
        world.Run(QuietSteps);
        return Enumerable.Range(0, QuietSteps).Select(_ => Garbage.Of(world.Step)).Order().ElementAt(QuietSteps / 2);
    }
}
