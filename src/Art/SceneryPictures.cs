/*
 * Connects the painter name in a recipe with the function that draws it and the sources behind it.
 * Draw finds the recipe for a path, then its painter in the table; SourcesOf reads the same entry
 * and puts three shared sources before it, so an unknown painter still yields those three. A new
 * painter needs one entry, and a painter that begins to use other code or outlines needs them
 * added to its list, or SourcesOf will not name them.
 */
namespace Orvo.Art;

/// <summary>Draws everything that is not a card: sites, warships, map tiles, effects, banners, icons.</summary>
static class SceneryPictures
{
    /// <summary>
    /// Static fields are set in the order of the text, so these lists and posters must stand above
    /// painters, which takes them over; below it they would still be null when the table is built.
    /// </summary>
    static readonly string[] shapes = ["assets/Art/shapes"];
    /// <summary>
    /// Serves the warship and, joined with battle, the lance, so a source added here reaches both.
    /// </summary>
    static readonly string[] machines = ["src/Art/Machines", "assets/Art/machines"];
    static readonly string[] effects = ["src/Art/Effects"];
    static readonly string[] battle = ["src/Art/Battle"];

    /// <summary>The code and outlines behind posters, which show people, machines and places.</summary>
    static readonly string[] posters =
        ["src/Art/Posters", "src/Art/Sites", "assets/Art/shapes/Things.txt", "assets/Art/shapes/Peoples.txt", .. CardPictures.Sources];

    /// <summary>The painters that recipes name, and the code and outlines behind each.</summary>
    static readonly Dictionary<string, (Func<Recipe, SKImage> Draw, string[] Sources)> painters = new()
    {
        ["shape"] = (Signs.Shape, shapes),
        ["sign"] = (Signs.Diamond, shapes),
        ["badge"] = (Signs.Badge, shapes),
        ["insignia"] = (Signs.Insignia, shapes),
        ["boss-header"] = (Signs.BossHeader, shapes),
        ["site"] = (SitePicture.Draw, ["src/Art/Sites", "assets/Art/designs/land.txt"]),
        ["tile"] = (TilePicture.Draw, ["src/Art/Map"]),
        ["sky"] = (MapSky.Draw, ["src/Art/Map"]),
        ["strip"] = (EffectPicture.Strip, effects),
        ["emblem"] = (EmblemPicture.Draw, [.. effects, "assets/Art/emblems.txt"]),
        ["particle"] = (Particles.Draw, effects),
        ["blade"] = (WeaponPicture.Blade, [.. battle, "src/Art/Figures", "assets/Art/designs/weapons.txt"]),
        ["dark-blade"] = (WeaponPicture.DarkBlade, battle),
        ["trail"] = (WeaponPicture.Trail, battle),
        ["bolt"] = (WeaponPicture.Bolt, battle),
        ["heavy-bolt"] = (WeaponPicture.HeavyBolt, battle),
        ["ion"] = (WeaponPicture.Ion, battle),
        ["noise"] = (StagePicture.Noise, battle),
        ["shadow"] = (StagePicture.Shadow, battle),
        ["panel"] = (StagePicture.Panel, battle),
        ["leader-glow"] = (LeaderGlow.Draw, battle),
        ["star-band"] = (StagePicture.StarBand, battle),
        ["moving-card"] = (MovingCard.Draw, [.. battle, .. CardPictures.Sources]),
        ["card-back"] = (StagePicture.CardBack, battle),
        ["lance"] = (StagePicture.Lance, [.. battle, .. machines]),
        ["weather"] = (WeatherPicture.Draw, ["src/Art/Map"]),
        ["pod"] = (FleetPicture.Pod, battle),
        ["planet-edge"] = (FleetPicture.PlanetEdge, battle),
        ["speed-stars"] = (FleetPicture.SpeedStars, battle),
        ["banner"] = (Banner.Draw, posters),
        ["title"] = (TitlePicture.Draw, posters),
        ["shelf"] = (ShopPicture.Shelf, posters),
        ["crystals"] = (ShopPicture.Crystals, posters),
        ["event-logo"] = (EventLogo.Draw, posters),
        ["figure"] = (FigurePicture.Draw, CardPictures.Sources),
        ["ribbon"] = (Signs.Ribbon, shapes),
        ["gate"] = (DrawPictures.Draw, ["src/Art/Presentation/DrawPictures.cs"]),
        ["night"] = (NightSky.Draw, ["src/Art/Presentation/NightSky.cs", "src/Art/Sites/Site.cs"]),
        ["race"] = (RacePictures.Draw, ["src/Art/Presentation/RacePictures.cs", .. CardPictures.Sources]),
        ["warship"] = (WarshipPicture.Draw, machines),
        ["starfighter"] = (StarfighterPicture.Draw, CardPictures.Sources),
    };

    /// <summary>
    /// Gives null when the path has no recipe or the recipe's painter is not in the table. The size
    /// passed in replaces the recipe's own in a copy, so painters that read Width and Height see
    /// the size asked for and the recipe that was found stays as it is.
    /// </summary>
    public static SKImage? Draw(string path, int width, int height) =>
        Recipes.Find(path) is { } recipe && painters.TryGetValue(recipe.Painter, out var painter)
            ? painter.Draw(recipe with { Width = width, Height = height }) : null;

    /// <summary>Lists the code and outlines that a recipe depends on.</summary>
    public static string[] SourcesOf(Recipe recipe) =>
        ["src/Art/Drawing", "src/Art/Icons", "assets/Art/shapes/Scenery.txt", .. painters.TryGetValue(recipe.Painter, out var painter) ? painter.Sources : []];
}
