namespace Orvo.Drive;

using System.Numerics;
using Orvo.Engine;

/// <summary>What is on the screen, and how it stands.</summary>
partial class Commands
{
    static List<object?> Tree(string text) =>
    [
        .. ScreenItem.In(World).Where(item => Contains(item.Object.Path, text) || Contains(item.Text, text)).Select(item => new OrderedDictionary<string, object?>
        {
            ["path"] = item.Object.Path,
            ["type"] = item.Type,
            ["text"] = item.Text,
            ["rect"] = new[] { item.Area.Left, item.Area.Top, item.Area.Width, item.Area.Height },
            ["enabled"] = item.IsEnabled,
        }),
    ];

    static IEnumerator<bool> Click(string text, Answer answer)
    {
        var items = ScreenItem.In(World);
        var found = items.FindAll(item => item.Text == text || item.Object.Path == text || item.Object.Name == text);
        if (found.Count == 0)
            found = items.FindAll(item => Contains(item.Text, text) || Contains(item.Object.Path, text));
        if (found.Count == 0)
        {
            answer.Refuse($"there is no '{text}'");
            yield break;
        }

        var middle = new Vector2(found[0].Area.MidX, found[0].Area.MidY);
        if (World.The<Input>().At(middle) is { } top && !top.IsWithin(found[0].Object) && !found[0].Object.IsWithin(top))
        {
            answer.Refuse($"{top.Path} covers it");
            yield break;
        }

        for (var tap = Tap(middle); tap.MoveNext();)
            yield return true;
    }

    static IEnumerator<bool> Until(Command command, Answer answer)
    {
        bool isScene = command.Word(0) == "scene" && command.Words.Count > 1;
        string wanted = command.Word(isScene ? 1 : 0);
        int last = isScene ? 2 : 1;
        double patience = command.Words.Count > last ? command.Number(last) : Patience;
        for (double end = World.Clock.RealTime + patience; !IsThere();)
        {
            if (World.Clock.RealTime >= end)
            {
                answer.Refuse($"'{wanted}' did not come within {patience} seconds");
                yield break;
            }

            yield return true;
        }

        bool IsThere() => isScene ? World.Scenes.Current == wanted
            : wanted == "idle" ? IsIdle
            : ScreenItem.In(World).Exists(item => Contains(item.Text, wanted) || Contains(item.Object.Path, wanted));
    }

    static bool Contains(string text, string part) => text.Contains(part, StringComparison.OrdinalIgnoreCase);
}
