namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>Fetches the insignia of enemies and bosses before the map starts, so that an encounter finds them.</summary>
sealed class QuestMapImageManager : MapManagerBase<QuestMapManager>
{
    /// <summary>The number of insignia when the page doesn't tell it.</summary>
    const int UsualCount = 10;

    readonly List<string> imageLoadList = [];

    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        LoadTable("ene_insignia_img", "enemy_insignia_num");
        LoadImage("boss_insignia_img");
        LoadTable("boss_insignia_img", "boss_insignia_num");
    }

    public override bool IsLoadImageComplete() => imageLoadList.TrueForAll(mapManager.Pictures.HasSettled);

    public void LoadImage(string key)
    {
        imageLoadList.Add(key);
        mapManager.Pictures.LoadImage(key);
    }

    void LoadTable(string table, string countKey)
    {
        // No board has more opponents than cells, whatever the page claims.
        int count = Math.Min(Page.Int(countKey) ?? UsualCount, Orvo.MapBase.Map.MaxSide * Orvo.MapBase.Map.MaxSide);
        for (int i = 0; i < count; i++)
            LoadImage($"{table}[{i}]");
    }
}
