namespace Orvo.MapBase;

/// <summary>Lays the page's weather over the board, once.</summary>
sealed class MapWeather : MapBase<MapManager>
{
    const string Effects = "Prefab/QuestMap/Effect/";

    /// <summary>The alpha of sunlight for each strength.</summary>
    static readonly byte[] WeatherStrengthValue = [0, 40, 80, 128];

    public Image SunShine = null!, SunSet = null!, NightFront = null!;
    public Quad NightBack = null!;

    public override void Initialize(MapManager manager)
    {
        base.Initialize(manager);
        var page = manager.MapParams;
        int strength = page.WeatherStrength > 0 && page.WeatherStrength < WeatherStrengthValue.Length ? page.WeatherStrength : 0;
        switch (page.WeatherType)
        {
            case "snow_storm" when strength > 0:
                AddEffect($"SnowStorm{strength}");
                break;
            case "sand_storm" when strength > 0:
                AddEffect($"SandStorm{strength}");
                break;
            case "sunshine" or "sunset":
                var light = page.WeatherType == "sunshine" ? SunShine : SunSet;
                light.color = light.color.WithAlpha(WeatherStrengthValue[strength] / 255f);
                light.enabled = true;
                break;
            case "night" or "rainnight":
                NightFront.enabled = true;
                NightBack.enabled = true;
                break;
        }

        if (page.IsRaining)
            AddEffect("Rain");
    }

    void AddEffect(string name) => World.Templates.Copy(Effects + name, mapManager.MapCamera.Object);
}
