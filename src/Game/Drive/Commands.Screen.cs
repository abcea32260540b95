namespace Orvo.Drive;

using System.Collections;
using SkiaSharp;

/// <summary>The commands that see the screen: what is on it, and how it stands.</summary>
partial class Commands
{
    /// <summary>The most seconds that the driver waits for a dialog or menu to come to rest.</summary>
    const double LongestTransition = 1;

    /// <summary>Whether a panel of the screen slides in. Its buttons are not yet where they will be.</summary>
    static bool IsPanelComing => Controller.Overlays.Any(static overlay => ((Component)overlay).Object.Get<Animator>() is { IsOnTheMove: true });

    /// <summary>The things on the screen, and in the page if one is shown.</summary>
    internal static IEnumerable<Thing> Things =>
    [
        .. ScreenItem.In(World).Select(static item => new Thing(item.Object.Path, item.Type, item.Text, item.Area, item.IsEnabled, item.Object)),
        .. Controller.PageElements.Select(static item => new Thing(item.Path, item.Type, item.Text, item.Area, item.IsEnabled, null)),
    ];

    static List<object?> Tree(string text) => [.. Things.Where(thing => thing.Has(text)).Select(Describe)];

    static OrderedDictionary<string, object?> Describe(Thing thing)
    {
        var area = SKRectI.Round(thing.Area);
        var item = new OrderedDictionary<string, object?>
        {
            ["path"] = thing.Path,
            ["type"] = thing.Type,
            ["text"] = thing.Text,
            ["rect"] = new[] { area.Left, area.Top, area.Width, area.Height },
            ["enabled"] = thing.IsEnabled,
        };
        if (thing.Object?.Get<Toggle>() is { } toggle)
            item["value"] = toggle.isOn;
        else if (thing.Object?.Get<Slider>() is { } slider)
            item["value"] = slider.value;
        return item;
    }

    static IEnumerator Click(string text, Answer answer)
    {
        if (text.Length == 0)
            throw new FormatException("click needs a text");
        for (var settling = Settle(); settling.MoveNext();)
            yield return null;

        var things = Things.ToList();
        var found = things.FindAll(thing => thing.Is(text));
        if (found.Count == 0)
            found = things.FindAll(thing => thing.Has(text));
        if (found.Count == 0)
        {
            answer.Refuse($"there is no '{text}'");
            yield break;
        }

        // The same word may stand on what lies behind, and on a title.
        var open = found.FindAll(static thing => thing.Cover == null);
        if (open.Count == 0)
        {
            answer.Refuse(Controller.Overlays is [.., var top] ? $"'{top.Caption}' covers it" : $"{found[0].Cover!.Path} covers it");
            yield break;
        }

        var meant = open.Find(static thing => thing is { IsPressable: true, IsEnabled: true }) ?? open[0];
        while (World.The<Input>().IsGuarded(meant.Middle))
            yield return null;
        for (var tap = Tap(meant.Middle); tap.MoveNext();)
            yield return null;
    }

    /// <summary>Waits like a player, who lets a menu arrive and a dim fade before he reads or aims.</summary>
    static IEnumerator Settle()
    {
        double end = World.Clock.RealTime + LongestTransition;
        while ((World.Scenes.IsChanging || Controller.IsInTransition || IsPanelComing) && World.Clock.RealTime < end)
            yield return null;
    }

    static IEnumerator Until(Command command, Answer answer)
    {
        bool isScene = command.Word(0) == "scene" && command.Words.Count > 1;
        int first = isScene ? 1 : 0, last = command.Words.Count - 1;
        bool hasTimeout = last > first && command.HasNumber(last);
        string wanted = command.Text(first, hasTimeout ? last : last + 1);
        double timeout = hasTimeout ? command.Number(last) : TimeoutSeconds;
        bool isText = !isScene && wanted != "idle";
        int restingSteps = 0; // what is over in one step may lead to more in the next
        for (double end = World.Clock.RealTime + timeout; !IsThere();)
        {
            if (World.Clock.RealTime >= end)
            {
                answer.Refuse($"'{wanted}' did not come within {timeout} seconds");
                yield break;
            }

            yield return null;
        }

        for (var settling = Settle(); isText && settling.MoveNext();)
            yield return null;
        while (isText && Things.FirstOrDefault(thing => thing.Has(wanted)) is { } found && World.The<Input>().IsGuarded(found.Middle))
            yield return null;

        bool IsThere()
        {
            if (isText)
                return HasCome(wanted);
            if (isScene)
                return World.Scenes.Current == wanted;
            restingSteps = IsIdle ? restingSteps + 1 : 0;
            return restingSteps > 2;
        }
    }

    /// <summary>Tells whether a text has come. A screen is built behind the spinner: its buttons have not come before that is gone.</summary>
    static bool HasCome(string text)
    {
        var found = Things.Where(thing => thing.Has(text)).ToList();
        bool isBehindSpinner = Controller.IsMoving && found.Any(static thing => thing.IsPressable) && found.All(static thing => thing.Cover != null);
        return found.Count > 0 && !isBehindSpinner;
    }

    /// <summary>Something that a player can see.</summary>
    /// <param name="Object">The thing's object; null for what belongs to a page.</param>
    internal sealed record Thing(string Path, string Type, string Text, SKRect Area, bool IsEnabled, SceneObject? Object)
    {
        public Vector2 Middle => new(Area.MidX, Area.MidY);

        public bool IsPressable => Object == null ? Type is not ("Text" or "Image") : Object.Get<Control>() != null;

        /// <summary>The object that lies over the thing and keeps clicks from it, if any does.</summary>
        public SceneObject? Cover => World.The<Input>().At(Middle) is { } top && !(Object == null ? top.Get<PageSurfaceView>() != null : IsReachedThrough(top))
            ? top
            : null;

        public bool Is(string text) => Text == text || Path == text || Object?.Name == text;

        public bool Has(string text) => Contains(Text.Replace('\n', ' '), text) || Contains(Path, text);

        /// <summary>
        /// Tells whether a click on another object is one on this thing. Lights and badges of a button lie over its text, but the
        /// click is the button's.
        /// </summary>
        bool IsReachedThrough(SceneObject top) =>
            top.IsWithin(Object!) || Object!.IsWithin(top) || (top.Above<Control>() is { } control && control == Object.Above<Control>());

        static bool Contains(string text, string part) => text.Contains(part, StringComparison.OrdinalIgnoreCase);
    }
}
