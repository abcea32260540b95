namespace Orvo.Gallery.Tests;

using System.Numerics;
using Orvo.Apps;
using Orvo.Gallery;
using Orvo.Home;
using Orvo.Host;
using Orvo.Shell;

/// <summary>Presses each control of a screen twice: the record "controls" tells what that changes, and what Escape has closed opens again.</summary>
public sealed class ControlTests(Record record) : IClassFixture<Record>, IDisposable
{
    /// <summary>Steps within which all that moves by itself has moved.</summary>
    const int Watching = 90;

    const int LongestChange = 80;

    static readonly string[] Screens =
    [
        "Battle/Turn 1", "Deck editor/Deck", "Deck editor/Support deck", "Formation/Field", "Home/First day", "Lane game/First hand",
        "Operations/Own turn", "Quest map/Enemy", "Quest map/Karrow Mines", "Settings/All", "Settings/Sound", "Shell/Global menu",
        "Shop/Dollars", "Shop/Foot, dollars", "Shop/List, foot", "Start/Title", "Warship/Bridge", "Warship/Charge", "WarshipReplay/Encounter",
    ];

    readonly TempFolder _folder = new();
    readonly List<string> _heard = [];
    World _world = null!;
    int _worlds;

    public static TheoryData<string> Pages =>
        new(Screens.Where(static page => Record.Renewed is null or "all" || page.StartsWith($"{Record.Renewed}/", StringComparison.Ordinal)));

    public void Dispose()
    {
        _world.Dispose();
        _folder.Dispose();
    }

    [Theory(SkipTestWithoutData = true)] // an area that is recorded anew may have none of these screens
    [MemberData(nameof(Pages))]
    public void EachControlDoesTheSameAgain(string page)
    {
        Open(page);
        var before = Look();
        string[] controls = [.. Controls().Select(static item => item.Object.Path)];
        _heard.Clear();
        _world.Run(Watching);
        string[] usual = [.. _heard];
        var moving = Look().Except(before).Select(static seen => seen.Key).ToHashSet();
        var lines = new List<string>();
        foreach (string control in controls.Where(control => !IsInBar(control) || page.StartsWith("Home/", StringComparison.Ordinal)))
        {
            var after = Press(control);
            string effect = EffectOf(before, after);
            if (ShowsTheSame(before, after))
            {
                if (effect != "")
                    effect += $"; again: {EffectOf(after, Press(control))}";
            }
            else if (ShowsTheSame(before, PressBack()))
            {
                Assert.True(ShowsTheSame(after, Press(control)), $"{control} has done this: {effect}\nand then this: {EffectOf(before, Look())}");
                PressBack();
            }

            lines.Add($"{control}: {effect}");
            if (!ShowsTheSame(before, Look()) || Changes(before, Look()).Any())
                Open(page);
        }

        record.Check($"controls/{page.Split('/')[0]}", page.Split('/')[1], [.. lines]);

        string EffectOf(Dictionary<string, string> old, Dictionary<string, string> now) =>
            string.Join("; ", [.. Changes(old, now), .. _heard.Distinct().Except(usual)]);

        IEnumerable<string> Changes(Dictionary<string, string> old, Dictionary<string, string> now) =>
            from seen in now
            let known = old.GetValueOrDefault(seen.Key)
            where known != seen.Value && !moving.Contains(seen.Key) && (known != null || old["place"] == now["place"])
            let change = known == null ? seen.Value : $"{known} → {seen.Value}"
            select change.Length > LongestChange ? seen.Key : $"{seen.Key} {change}".TrimEnd();
    }

    /// <summary>Tells whether the same place is shown with the same controls, however they stand.</summary>
    static bool ShowsTheSame(Dictionary<string, string> one, Dictionary<string, string> other) =>
        one["place"] == other["place"] && one.Keys.ToHashSet().SetEquals(other.Keys);

    /// <summary>The bars are the same on all screens, and show what comes in meanwhile.</summary>
    static bool IsInBar(string control) => control.Contains("/HeaderAndFooter/");

    void Open(string page)
    {
        _world?.Dispose();
        _world = new World(new TestClock(), seed: 1);
        Launcher.Configure(_world, Path.Combine(_folder.Path, $"{++_worlds}"), new NoWindow());
        _world.Log.Written += entry =>
        {
            bool isMusic = entry.Message.StartsWith("bg_", StringComparison.Ordinal); // it begins when its place has loaded
            if (entry.Kind == "sound" && !isMusic)
                _heard.Add(entry.Message);
        };
        SystemData.SetDefaultLanguage(Consts.Language.EN);
        SystemData.SetDefaultLocale(Consts.Language.EN);
        Assert.True(GalleryRunner.Settle(_world, State.All.First(state => state.Name == page)));
    }

    /// <summary>Finds what can be pressed: of a list the first row, no banners that change with time, and not the ground of a dialog.</summary>
    IEnumerable<ScreenItem> Controls()
    {
        var search = new PointerSearch(_world);
        float half = World.The<Display>().Layout.Area.Height / 2f;
        return from item in ScreenItem.In(_world)
               let control = item.Object
               where item.IsEnabled && control.Get<Control>() != null && control.Above<Carousel>() == null && item.Area.Height < half
               where search.Find(new Vector2(item.Area.MidX, item.Area.MidY))?.Above<Control>()?.Object == control
               group item by control.Parent?.Get<List>() != null ? control.Parent.Path : control.Path into alike
               select alike.First();
    }

    Dictionary<string, string> Press(string control)
    {
        _heard.Clear();
        var stage = _world.All<Stage>().Single();
        var tap = stage.StartRoutine(stage.Tap(Controls().First(item => item.Object.Path == control).Object));
        while (!tap.IsCompleted)
            _world.Run(1);
        Rest();
        return Look();
    }

    Dictionary<string, string> PressBack()
    {
        World.The<Display>().Desktop.Input.Press(Key.Escape);
        Rest();
        return Look();
    }

    void Rest()
    {
        for (int steps = 0, resting = 0; resting < 10 && steps < 1200; steps++)
        {
            _world.Run(1);
            bool isIdle = _world.Jobs.IsIdle && !_world.Scenes.IsChanging && !Controller.IsMoving && Controller.ProcessingState == Dialog.StateType.Idle;
            resting = isIdle ? resting + 1 : 0;
        }
    }

    /// <summary>Lists where the player is, what the screen says of itself, and how its controls stand.</summary>
    Dictionary<string, string> Look()
    {
        string place = Controller.Url is { Length: > 0 } url ? new Uri(url).AbsolutePath : _world.Scenes.Current!;
        var seen = new Dictionary<string, string> { ["place"] = string.Join(" + ", [place, .. Controller.Overlays.Select(static overlay => overlay.Caption)]) };
        var screens = _world.All<IFacts>().Where(static screen => screen is Component { IsRunning: true });
        foreach (var (name, value) in screens.SelectMany(static screen => screen.Facts))
            seen[name] = Json.Write(value);
        foreach (var item in Controls().Where(static item => !IsInBar(item.Object.Path)))
        {
            seen[$"{item.Object.Parent?.Name}/{item.Object.Name}"] = item.Object.Get<Control>() switch
            {
                Slider slider => $"{slider.value:0.##}",
                Toggle { isOn: true } => "on",
                Toggle => "off",
                _ => item.Text.Replace('\n', ' '),
            };
        }

        return seen;
    }
}
