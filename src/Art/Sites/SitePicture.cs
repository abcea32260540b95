/*
 * Turns the first word of a recipe into a site and draws it at the size the recipe asks for.
 */
namespace Orvo.Art;

/// <summary>Finds the site that a recipe names.</summary>
static class SitePicture
{
    public static SKImage Draw(Recipe recipe) =>
        Site(recipe.Word(0, "nebula", "city", "desert", "ice", "forest", "station", "volcano", "ocean")).Draw(recipe.Width, recipe.Height);

    /// <summary>
    /// Makes a new site on each call, so its random stream starts afresh. An unknown name throws.
    /// </summary>
    static Site Site(string name) => name switch
    {
        "nebula" => new NebulaSite(),
        "city" => new CitySite(),
        "desert" => new DesertSite(),
        "ice" => new IceSite(),
        "forest" => new ForestSite(),
        "station" => new StationSite(),
        "volcano" => new VolcanoSite(),
        "ocean" => new OceanSite(),
        "gate" => new GateSite(soldiers: false),
        "harbour" => new GateSite(soldiers: true),
        _ => throw new KeyNotFoundException($"No site {name}"),
    };
}
