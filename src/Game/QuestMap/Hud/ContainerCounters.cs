namespace Orvo.Map;

using Orvo.MapBase;
using ItemType = QuestMapItem.ItemType;

/// <summary>The counters of the containers that this run has found.</summary>
sealed class ContainerCounters : MapBase<QuestMapManager>
{
    /// <summary>Seconds before a counter moves: the sparks on the board are over then.</summary>
    const float Delay = 1.1f;

    static readonly string[] StockKeys = ["stock_num_a", "stock_num_b", "stock_num_c"];

    /// <summary>The counters for bronze, silver and gold.</summary>
    public List<MapCounter> counters = [];

    public Dictionary<ItemType, int> ItemDic { get; } = [];

    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        foreach (var type in Enum.GetValues<ItemType>())
        {
            string key = StockKeys[(int)type - 1];
            bool isShown = Page.Text(key) is not (null or "inactive");
            CounterOf(type).Object.IsActive = isShown;
            if (isShown)
                ItemDic[type] = Page.Int(key) ?? 0;
        }

        Show();
    }

    public void GetItem(ItemType type)
    {
        ItemDic[type] = ItemDic.GetValueOrDefault(type) + 1;
        StartRoutine(MapUtil.WaitMethod(Delay, () =>
        {
            Show();
            CounterOf(type).ItemBoxAdditive.Restart("Show");
        }));
    }

    void Show()
    {
        foreach (var (type, count) in ItemDic)
            CounterOf(type).Count.Set($"×{count}");
    }

    MapCounter CounterOf(ItemType type) => counters[(int)type - 1];
}
