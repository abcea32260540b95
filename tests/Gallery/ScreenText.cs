namespace Orvo.Gallery.Tests;

using System.Text.RegularExpressions;
using Orvo.Shell;
using SkiaSharp;

/// <summary>Writes down what is seen: a line for each object, with its own picture or words first and then those of the objects in it.</summary>
static partial class ScreenText
{
    public const int UnitsOfAStep = 8;

    /// <param name="onlyWords">For a translation: the rest is the same in every language.</param>
    public static string[] Of(World world, bool onlyWords = false)
    {
        var places = onlyWords ? [] : PlacesOf(world);
        var lines = new OrderedDictionary<string, string>();
        foreach (var item in ScreenItem.In(world))
        {
            string seen = !onlyWords ? Join(PartsOf(item))
                : item.Text.Any(char.IsLetter) ? WordsOn(item) : "";
            if (seen.Length > 0)
                Add(PathOf(item.Object.Children.Count > 0 ? item.Object : item.Object.Parent ?? item.Object), seen);
        }

        foreach (var particles in onlyWords ? [] : world.All<Particles>().Where(static particles => particles is { IsRunning: true, loop: true, rate: > 0 }))
            Add(PathOf(particles.Object), Join([particles.texture?.Name, NameOf(particles.color, ""), $"×{particles.rate:0}"]));
        foreach (var element in Controller.PageElements.Where(static element => element.Text.Length > 0))
            Add(HolderOf(element.Path),
                onlyWords ? Quote(element.Text) : $"{Quote(element.Text)} {NameOfWords(element.Color)}".TrimEnd());
        return [.. lines.Select(line => $"{line.Key}: {ServerAddress.Replace(line.Value, "")}{places.GetValueOrDefault(line.Key)}")];

        void Add(string path, string seen) => lines[path] = lines.TryGetValue(path, out string? before) ? $"{before}, {seen}" : seen;
    }

    /// <summary>
    /// Tells where the middle of each object stands, from the upper left corner, and whether one sees through it. Both roughly: a
    /// difference is then one that players see.
    /// </summary>
    static Dictionary<string, string> PlacesOf(World world)
    {
        var layout = World.The<Display>().Layout;
        var places = new Dictionary<string, string>();
        foreach (var item in ScreenItem.In(world))
        {
            var owner = item.Object.Children.Count > 0 ? item.Object : item.Object.Parent ?? item.Object;
            string faint = OpacityOf(item.Object) is < 0.95f and var opacity ? $", faint {opacity:0.0}" : "";
            places.TryAdd(PathOf(owner), $" @ {Steps(item.Area.MidX - layout.Area.Left)},{Steps(item.Area.MidY - layout.Area.Top)}{faint}");
        }

        return places;

        int Steps(float pixels) => (int)MathF.Round(pixels / layout.Scale / UnitsOfAStep);
    }

    /// <summary>The path of what a page's element is in, such as a row.</summary>
    public static string HolderOf(string path) => path.LastIndexOf('/') is > 0 and var end ? path[..end] : path;

    static string Join(IEnumerable<string?> parts) => string.Join(' ', parts.Where(static part => part is { Length: > 0 }));

    static IEnumerable<string?> PartsOf(ScreenItem item)
    {
        var control = item.Object.Get<Control>();
        yield return control?.GetType().Name;
        if (!item.IsEnabled)
            yield return "off";
        if (control is Toggle { isOn: true })
            yield return "on";
        if (control is Slider slider)
            yield return $"{slider.value:0.##}";
        if (control is InputField { maxLength: > 0 } field)
            yield return $"≤{field.maxLength}";
        if (item.Object.Get<Image>() is { } image && (image.Override != null || image.color.A > 0))
        {
            yield return (image.Override ?? image.sprite)?.Name;
            yield return NameOf(image.color, "white");
            if (image.fill < 1)
                yield return $"{image.fill:0%}";
        }
        else if (item.Object.Get<SurfaceRenderer>() is { } surface)
        {
            yield return surface.texture?.Name;
            yield return NameOf(surface.color, "white");
        }

        if (item.Object.Parent?.Get<Gauge>() is { } gauge)
            yield return $"{gauge.value:0%}";
        yield return WordsOn(item);
        if (item.Object.Get<Text>() is { } text)
            yield return NameOfWords((SKColor)text.color);
        if (Placement.SticksOut(item))
            yield return "outside";
    }

    /// <summary>What never rests, such as a light that breathes, counts as opaque.</summary>
    static float OpacityOf(SceneObject item)
    {
        float opacity = 1;
        for (var above = item; above != null; above = above.Parent)
        {
            if (above.Get<Animator>() is { IsLooping: true })
                return 1;
            opacity *= above.Get<Engine.Group>()?.alpha ?? 1;
        }

        return opacity;
    }

    /// <summary>Those in a control are objects of their own.</summary>
    static string WordsOn(ScreenItem item) =>
        item.Text.Length > 0 && (item.Object.Get<Text>() != null || item.Object.Get<Text3D>() != null) ? Quote(item.Text) : "";

    static string Quote(string text) => $"\"{text.Replace("\n", "\\n")}\"";

    /// <summary>The word that the look has for a colour. The mixed colours of pictures that fade or glow are left out.</summary>
    static string? NameOf(Color color, string usual, string? mixed = null)
    {
        var opaque = color.WithAlpha(1);
        string? name = opaque == Color.White ? "white"
            : World.Current.Templates.Data<Look>("Look")!.color.Find(named => Color.Parse(named.value) == opaque)?.name ?? mixed;
        return name == usual ? null : name;
    }

    static string? NameOfWords(SKColor color) => NameOf(color, "text", $"#{(uint)color & 0xFFFFFF:X6}");

    /// <summary>
    /// The path of an item. Of several with the same name, all but the first are numbered. Ids are left out: they change with every
    /// object that a screen has more.
    /// </summary>
    public static string PathOf(SceneObject item)
    {
        var siblings = item.Parent?.Children ?? [];
        int number = siblings.TakeWhile(sibling => sibling != item).Count(sibling => sibling.IsOn && sibling.Name == item.Name) + 1;
        string name = item.Name.Replace($"({item.Id})", "");
        if (number > 1)
            name += $"[{number}]";
        return item.Parent == null ? name : $"{PathOf(item.Parent)}/{name}";
    }

    /// <summary>Its port is another one in each run.</summary>
    [GeneratedRegex(@"http://127\.0\.0\.1:\d+")]
    static partial Regex ServerAddress { get; }
}
