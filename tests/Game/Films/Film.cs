namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using Orvo.Battle;

/// <summary>
/// Writes down what happens in a show: who moves how, what flies, what is said and heard. Stills miss what begins and ends between them.
/// </summary>
/// <param name="parts">Finds all that is on the stage.</param>
/// <param name="depth">So many names of a path tell who acts. What moves farther below is his, too.</param>
/// <param name="isTimed">The lines tell how long a scene takes. Chance must not decide that.</param>
sealed class Film(World world, Func<IEnumerable<Component>> parts, int depth, bool isTimed = false, bool onlyWords = false)
{
    /// <summary>What begins so is drawn at random from several that are alike.</summary>
    static readonly string[] Drawn = ["Action", "Avoid", "Bolt", "VehicleIdle"];

    /// <summary>The sounds of a blade whose swing is drawn, too.</summary>
    const string Swing = "se_battle_vossel_swing", WideSwing = "se_battle_boss_vossel_spin";

    readonly Dictionary<Component, (string Act, float Progress)> _now = [];
    readonly SortedDictionary<string, SortedSet<string>> _acts = new(StringComparer.Ordinal);

    /// <summary>Plays on until something holds.</summary>
    /// <param name="scene">Tells what plays now.</param>
    /// <returns>The lines of each scene: one for each who has begun something in it.</returns>
    public OrderedDictionary<string, string[]> Until(Func<bool> isOver, Func<string> scene, [CallerArgumentExpression(nameof(isOver))] string? condition = null)
    {
        var scenes = new OrderedDictionary<string, string[]>();
        string now = scene();
        double began = world.Clock.Time;
        world.Log.Written += Hear;
        world.RunUntil(
            () =>
            {
                bool isEnd = isOver();
                if (isEnd || scene() != now)
                {
                    scenes[now] = [.. Cut(), .. isTimed ? [$"Seconds: {world.Clock.Time - began:0.0}"] : Array.Empty<string>()];
                    began = world.Clock.Time;
                }

                now = isEnd ? now : scene();
                Watch();
                return isEnd;
            },
            mostSeconds: 600, condition);
        world.Log.Written -= Hear;
        return scenes;
    }

    void Hear(Log.Entry entry)
    {
        if (entry.Kind == "sound" && !onlyWords)
            Add("Sounds", entry.Message == WideSwing ? Swing : entry.Message);
    }

    /// <summary>Takes in a step. What was seen in the last one too, has not begun again.</summary>
    void Watch()
    {
        foreach (var part in parts())
        {
            if (ActOf(part) is not { } act)
            {
                _now.Remove(part);
                continue;
            }

            float progress = (part as Animator)?.Progress ?? 0;
            if (!_now.TryGetValue(part, out var before) || before.Act != act || before.Progress > progress)
                Add(string.Join('/', NamesOf(part.Object).Take(depth)), act);
            _now[part] = (act, progress);
        }
    }

    /// <summary>Ends a scene. What goes on without end belongs to the next one, too.</summary>
    string[] Cut()
    {
        string[] lines = [.. _acts.Select(static actor => $"{actor.Key}: {string.Join(", ", actor.Value)}")];
        _acts.Clear();
        foreach (var lasting in _now.Keys.Where(static part => part is Animator { IsLooping: true }).ToList())
            _now.Remove(lasting);
        return lines;
    }

    void Add(string actor, string act)
    {
        _acts.TryAdd(actor, new(StringComparer.Ordinal));
        _acts[actor].Add(act);
    }

    string? ActOf(Component part) => part switch
    {
        { IsRunning: false } => null,
        Text text => text.text.Any(char.IsLetter) ? $"\"{text.text.Replace('\n', ' ')}\"" : null,
        _ when onlyWords => null,
        Animator animator when animator.IsLooping || animator.IsOnTheMove => Shortened(animator.State),
        Particles { Count: > 0 } or Image { color.A: > 0 } => part.Object.Name,
        Quad { texture: { } picture, color: { A: > 0 } color } => $"{Path.GetFileName(picture.Name)} {HueOf(color)}".TrimEnd(),
        _ => null,
    };

    static Hue? HueOf(Color color) => Enum.GetValues<Hue>().Cast<Hue?>().FirstOrDefault(hue => hue!.Value.ToColor() == color.WithAlpha(1));

    static string Shortened(string name) => Array.Find(Drawn, name.StartsWith) ?? name;

    static IEnumerable<string> NamesOf(SceneObject item) =>
        [.. item.Parent == null ? [] : NamesOf(item.Parent), Shortened(item.Name.Replace($"({item.Id})", ""))];
}
