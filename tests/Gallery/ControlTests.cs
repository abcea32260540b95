namespace Orvo.Gallery.Tests;

using System.Numerics;
using Orvo.Apps;
using Orvo.Core;
using Orvo.GalacticOperations;
using Orvo.Gallery;
using Orvo.Home;
using Orvo.Host;
using Orvo.Localizations;
using Orvo.Shell;

/// <summary>
/// Presses each control of a screen twice: the record "controls" tells what that changes, sends and stores, what a question that it
/// asks does when it is agreed to, and what Escape has closed opens again.
/// </summary>
public sealed class ControlTests(Record record) : IClassFixture<Record>, IDisposable
{
    /// <summary>Steps within which all that moves by itself has moved.</summary>
    const int Watching = 90;

    /// <summary>What the names of mere texts begin with: they may come and go.</summary>
    const string Words = "\"";

    const int LongestChange = 80, LongestValue = 40;

    /// <summary>The most clicks of a quick row that something new may ignore.</summary>
    const int MostIgnored = 5;

    /// <summary>The seconds between the halves of a double click, by a quick hand and by slower ones.</summary>
    static readonly double[] Pauses = [0.03, 0.1, 0.25];

    static readonly string[] Screens =
    [
        "Battle/Turn 1", "Battle/Won", "Battle/Result page",
        "Chat/Messages", "Chat/Phrases",
        "Deck editor/Deck", "Deck editor/Support deck", "Deck editor/Filter", "Deck editor/Roles", "Deck editor/Menu",
        "Deck editor/The six decks", "Deck editor/Stack on the grid", "Deck editor/Ability",
        "Draw/Redraw", "Draw/Reward",
        "Formation/Field", "Formation/Save", "Formation/Name of a template", "Formation/Load", "Formation/Reformed, save", "Formation/Reformed, load",
        "Formation/Recovery", "Formation/Stack from the list",
        "Home/First day", "Home/Further down", "Home/Offers", "Home/Event", "Home/Goal reached", "Home/Notice", "Home/Tutorial, quest",
        "Lane game/First hand", "Lane game/Paused",
        "News/Updates", "News/Announcements",
        "Operations/Own turn", "Operations/Encounter, skipped", "Operations/No BP", "Operations/Trader", "Operations/Check point",
        "Operations/Defeat",
        "Prologue/Call sign",
        "Quest map/Enemy", "Quest map/Karrow Mines", "Quest map/Enemy, three answers", "Quest map/Confirmation", "Quest map/Ally",
        "Quest map/Bounty hunter", "Quest map/Popup", "Quest map/Upgrade",
        "Race/Winner",
        "Settings/All", "Settings/Sound", "Settings/Language", "Settings/Graphics", "Settings/Notifications", "Settings/Hours", "Settings/Data",
        "Shell/Global menu", "Shell/Explore menu", "Shell/Card menu", "Shell/Ally menu",
        "Shop/Dollars", "Shop/Foot, dollars", "Shop/List, foot", "Shop/Free crystals above", "Shop/Age", "Shop/Confirmation", "Shop/Store",
        "Shop/Not delivered yet", "Shop/History",
        "Start/Title", "Start/Title for new players", "Start/Transfer", "Start/First notice", "Start/Loader with news",
        "Warship/Bridge", "Warship/Charge", "Warship/Charge, question", "Warship/Power", "Warship/Recovery", "Warship/Hangar",
        "Warship/Hangar, fighter out", "Warship/Fire", "Warship/Abort", "Warship/Boarding", "Warship/Roles", "Warship/Action log",
        "Warship/Combat log",
        "WarshipReplay/Encounter",
    ];

    /// <summary>What is sent and stored of the session, the machine, the version and the moment.</summary>
    static readonly string[] Passing =
    [
        "PHPSESSID", "opensocial_viewer_id", "token", "h", "h2", "pi", "dn", "ov", "a", "date", "rv", "LastVersion", "assetver_v602", "DeviceHash",
        "LegacyDeviceHash", "LastLegionChatID",
    ];

    /// <summary>Pictures, which come when they are first needed, and the chat's look for messages, which comes by the clock.</summary>
    static readonly string[] ByThemselves = [" img/", " app_assets/", "guild/check_chat_update", "unity/chat/reload_do"];

    readonly TempFolder _folder = new();
    readonly List<string> _events = [];
    World _world = null!;
    int _worlds;

    /// <summary>The scene in which was pressed: what the next one asks when it starts is no matter of the button.</summary>
    string? _scene;

    string DataFolder => Path.Combine(_folder.Path, $"{_worlds}");

    public static TheoryData<string> Pages =>
        new(Screens.Where(static page => Record.Renewed is null or "all" || page.StartsWith($"{Record.Renewed}/", StringComparison.Ordinal)));

    /// <summary>Those on which much lies in one place, one thing after another. All would take too long.</summary>
    public static TheoryData<string> PagesForQuickClicks =>
        new(Screens.Where(static page => page.Split('/')[0] is "Deck editor" or "Formation" or "Operations" or "Quest map" or "Settings" or "Shell" or "Shop" or "Warship"
            || page == "Home/First day"));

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
        bool isTouched = false;
        string[] controls = [.. Controls().Select(static item => item.Object.Path)];
        _events.Clear();
        _world.Run(Watching);
        string[] usual = [.. _events];
        var moving = Look().Except(before).Select(static seen => seen.Key).ToHashSet();
        var lines = new List<string>();
        foreach (string control in controls.Where(control => !IsInBar(control) || page == "Home/First day"))
        {
            if (isTouched)
                Open(page);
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
                if (Controls().FirstOrDefault(IsYes) is { Object.Path: { } yes })
                    effect += $"; agreed: {EffectOf(after, Press(yes))}";
                else
                    PressBack();
            }

            lines.Add($"{control}: {effect}");
            var left = Look();
            isTouched = !ShowsTheSame(before, left) || Changes(before, left).Any();
        }

        record.Check($"controls/{page.Split('/')[0]}", page.Split('/')[1], [.. lines]);

        string EffectOf(Dictionary<string, string> old, Dictionary<string, string> now) =>
            string.Join("; ", [.. Changes(old, now), .. _events.Distinct().Except(usual)]);

        IEnumerable<string> Changes(Dictionary<string, string> old, Dictionary<string, string> now) =>
            from seen in now
            let known = old.GetValueOrDefault(seen.Key)
            where known != seen.Value && !moving.Contains(seen.Key) && (old["place"] == now["place"] || (known != null && IsNoText(seen.Key)))
            let change = known == null ? seen.Value : $"{known} → {seen.Value}"
            select $"{seen.Key} {(change.Length > LongestChange ? $"→ {seen.Value.Shortened(LongestChange)}" : change)}".TrimEnd();
    }

    /// <summary>The second half of a double click hits nothing else, and a row of quick clicks is soon heard.</summary>
    [Theory]
    [MemberData(nameof(PagesForQuickClicks))]
    public void QuickClicksDoNothingElse(string page)
    {
        Open(page);
        string[] controls = [.. Controls().Select(static item => item.Object.Path).Where(control => !IsInBar(control) || page == "Home/First day")];
        Assert.All(controls, control =>
        {
            Open(page);
            var place = PlaceOf(control);
            var counting = ClickOnce(place);
            if (counting.Count > 0)
            {
                var single = Effect();
                if (Controls().Any(item => item.Object.Path == control))
                    Click(PlaceOf(control));
                var slow = Effect();
                Assert.All(counting, pause =>
                {
                    Open(page);
                    Click(place, times: 2, pause);
                    var quick = Effect();
                    Assert.True(quick.IsSubsetOf(single) || quick.IsSubsetOf(slow), $"This comes of a double click: {string.Join("; ", quick.Except(single))}");
                });
            }

            Assert.InRange(Click(place, times: 10, pause: 0.15), 0, MostIgnored);
        });

        Vector2 PlaceOf(string control) => Stage.MiddleOf(Controls().First(item => item.Object.Path == control).Object);

        HashSet<string> Effect()
        {
            Rest();
            var left = Look();
            _world.Run(Watching); // what still moves then is no matter of the clicks
            return [.. left.Intersect(Look()).Select(static seen => $"{seen.Key} {seen.Value}"), .. _events];
        }
    }

    /// <summary>Clicks again and again in one place, whatever lies there by then.</summary>
    /// <param name="pause">The seconds from one click to the next.</param>
    /// <returns>The most clicks in a row that were ignored.</returns>
    int Click(Vector2 place, int times = 1, double pause = 0)
    {
        int ignored = 0, most = 0;
        for (int i = 0; i < times; i++)
        {
            World.The<Display>().Desktop.Input.Tap(place);
            _world.Run(1);
            ignored = World.The<Input>().Pointer.IsDown ? 0 : ignored + 1;
            most = Math.Max(most, ignored);
            _world.Run(StepsIn(pause));
        }

        return most;
    }

    /// <summary>Clicks once, and finds the pauses after which a second click there would count.</summary>
    List<double> ClickOnce(Vector2 place)
    {
        Assert.Equal(0, Click(place));
        List<double> counting = [];
        int steps = 0;
        foreach (double pause in Pauses)
        {
            _world.Run(StepsIn(pause) - steps);
            steps = StepsIn(pause);
            if (!World.The<Input>().IsGuarded(place))
                counting.Add(pause);
        }

        return counting;
    }

    int StepsIn(double seconds) => (int)Math.Round(seconds * _world.Clock.Rate);

    /// <summary>Tells whether the same place is shown with the same controls, however they stand.</summary>
    static bool ShowsTheSame(Dictionary<string, string> one, Dictionary<string, string> other) =>
        one["place"] == other["place"] && one.Keys.Where(IsNoText).ToHashSet().SetEquals(other.Keys.Where(IsNoText));

    static bool IsNoText(string seen) => !seen.StartsWith(Words, StringComparison.Ordinal);

    /// <summary>The bars are the same on all screens, and show what comes in meanwhile.</summary>
    static bool IsInBar(string control) => control.Contains("/HeaderAndFooter/");

    void Open(string page)
    {
        _world?.Dispose();
        _worlds++;
        _world = new World(new TestClock(), seed: 1);
        Launcher.Configure(_world, DataFolder, new NoWindow());
        _world.Log.Written += Note;
        SystemData.SetDefaultLanguage(Consts.Language.EN);
        SystemData.SetDefaultLocale(Consts.Language.EN);
        Assert.True(GalleryRunner.Settle(_world, State.All.First(state => state.Name == page)));
        _scene = _world.Scenes.Current;
        var fields = _world.All<InputField>().Where(static field => field.IsRunning && field.text == "").ToArray();
        for (int i = 0; fields.Length > 1 && i < fields.Length; i++)
            fields[i].text = $"{101 + i}"; // so that it shows which one is sent as what
        _events.Clear();
    }

    static bool IsYes(ScreenItem item) =>
        item.Object.Name is "ButtonPositive" or "ButtonNegative" && item.Text != Localization.StringConsts.Cancel && item.Text != Localization.StringConsts.No
        && item.Text != "Back";

    /// <summary>Whether it is a text beside the controls, but not the stage's list of errors, nor the chat's line, which comes by the clock.</summary>
    static bool IsText(ScreenItem item) =>
        item.Object.Get<Text>() != null && item.Object.Above<Control>() == null && !IsInBar(item.Object.Path)
        && item.Object.Parent?.Name is not ("Errors" or "Chat");

    void Note(Log.Entry entry)
    {
        bool isMusic = entry.Message.StartsWith("bg_", StringComparison.Ordinal); // it begins when its place has loaded
        if (entry.Kind == "sound" && !isMusic)
            _events.Add(entry.Message);
        if (entry.Kind is not ("request" or "page" or "outside" or "error") || _world.Scenes.Current != _scene)
            return;
        string what = $"{entry.Kind} {entry.Message}".Replace($" {NetworkManager.GetBaseServer(isSecure: false)}", " ");
        if (!ByThemselves.Any(what.Contains))
            _events.Add(string.Join(' ', [what, .. Lasting(entry.Fields ?? new Dictionary<string, string>())]));
    }

    static IEnumerable<string> Lasting(IEnumerable<KeyValuePair<string, string>> values) =>
        values.Where(static value => !Passing.Contains(value.Key)).Select(static value => $"{value.Key}={(value.Value.Length > LongestValue ? "…" : value.Value)}");

    /// <summary>Lists the values that would outlive the program now.</summary>
    Dictionary<string, string> Stored()
    {
        string[] files = [Path.Combine(DataFolder, "settings.json"), Path.Combine(DataFolder, "device.json")];
        return files.Where(File.Exists).SelectMany(static file => (IReadOnlyDictionary<string, object?>)Json.Read(File.ReadAllText(file)).Value!)
            .ToDictionary(static value => value.Key, static value => Json.Write(value.Value));
    }

    /// <summary>Finds what can be pressed: of a list the first row, no banners that change with time, and not the ground of a dialog.</summary>
    IEnumerable<ScreenItem> Controls()
    {
        var search = new PointerSearch(_world);
        float half = World.The<Display>().Layout.Area.Height / 2f;
        return from item in ScreenItem.In(_world)
               let control = item.Object
               where item.IsEnabled && control.Get<Control>() != null && control.Above<Carousel>() == null && item.Area.Height < half
               where search.Find(Stage.MiddleOf(control))?.Above<Control>()?.Object == control
               group item by control.Parent?.Get<List>() != null ? control.Parent.Path : control.Path into alike
               select alike.First();
    }

    Dictionary<string, string> Press(string control)
    {
        _events.Clear();
        _scene = _world.Scenes.Current;
        var stored = Stored();
        var stage = _world.All<Stage>().Single();
        var tap = stage.StartRoutine(stage.Tap(Controls().First(item => item.Object.Path == control).Object));
        while (!tap.IsCompleted)
            _world.Run(1);
        Rest();
        _events.AddRange(Lasting(Stored().Except(stored)).Select(static value => $"stored {value}"));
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
            int lit = CountLitCells();
            _world.Run(1);
            bool isIdle = _world.Jobs.IsIdle && !_world.Scenes.IsChanging && !Controller.IsMoving && Controller.ProcessingState == Dialog.StateType.Idle;
            resting = isIdle && lit == CountLitCells() ? resting + 1 : 0;
        }
    }

    /// <summary>Counts the cells of the Cold Archive that are lit. They come one ring after another.</summary>
    int CountLitCells() => _world.All<GOMovableArea>().Sum(static area => area.Lit.Count);

    /// <summary>Lists where the player is, what the screen says of itself, how its controls stand, and what is written beside them.</summary>
    Dictionary<string, string> Look()
    {
        string place = Controller.Url is { Length: > 0 } url ? new Uri(url).AbsolutePath : _world.Scenes.Current!;
        var seen = new Dictionary<string, string> { ["place"] = string.Join(" + ", [place, .. Controller.Overlays.Select(static overlay => overlay.Caption)]) };
        var screens = _world.All<IFacts>().Where(static screen => screen is Component { IsRunning: true });
        foreach (var (name, value) in screens.SelectMany(static screen => screen.Facts))
            seen[name] = Json.Write(value);
        foreach (var item in ScreenItem.In(_world).Where(IsText))
            seen[$"{Words}{item.Object.Parent?.Name}/{item.Object.Name}\""] = item.Text.Replace('\n', ' ');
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
