namespace Orvo.Server;

/// <summary>The server's side of one thing that a player would name. Its folder holds its routes, rules, stored state and demo links.</summary>
abstract class Area
{
    /// <summary>The area's name, which its folder and its files of words and texts bear.</summary>
    public string Name => GetType().Name[..^nameof(Area).Length];

    /// <summary>Scenes that show nothing without parameters; the demo page offers no plain button for them.</summary>
    public virtual IEnumerable<string> ScenesWithParameters => [];

    public virtual void AddRoutes(Routes routes)
    {
    }

    /// <summary>The area's groups of buttons on the demo page.</summary>
    public virtual IEnumerable<DemoGroup> Demo(Call call) => [];

    /// <summary>The rows that lead to the area from <c>battle/top</c>, <c>quest/top</c>, <c>card/top</c> or <c>guild/top</c>.</summary>
    public virtual IEnumerable<Entrance> Entrances(Call call, string page) => [];

    /// <summary>Paths such as <c>img/ship/a.png</c> of the pictures that clients fetch as bundles.</summary>
    public virtual IEnumerable<string> BundledPictures(GameWorld world) => [];
}
