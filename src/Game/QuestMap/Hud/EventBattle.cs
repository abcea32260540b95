namespace Orvo.Map;

using Orvo.MapBase;

/// <summary>The row above the buttons on event maps: BP and capsules, or bounty points.</summary>
sealed class EventBattle : MapBase<QuestMapManager>
{
    public enum FooterType { Normal, Battle, Rogue_Bounty }

    public Text BpCapsulesTitle = null!, BpCapsulesText = null!, GaugeLabel = null!, BpText = null!;
    public Gauge GaugeBp = null!;

    public FooterType FooterTypeData { get; private set; }

    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        if (Page.CheckKey("footer_event_battle"))
        {
            FooterTypeData = FooterType.Battle;
            MapUtil.SetStringParams(BpCapsulesTitle, "bp_capsule_title");
            MapUtil.SetStringParams(GaugeLabel, "bp_gauge_label");
        }

        if (Page.CheckKey("footer_event_rogue_bounty"))
            FooterTypeData = FooterType.Rogue_Bounty;
        Object.IsActive = FooterTypeData != FooterType.Normal;
        Show(Page);
    }

    /// <param name="values">The page or a reply. Texts that it lacks stay as they are.</param>
    public void Show(MapValues values)
    {
        if (FooterTypeData == FooterType.Rogue_Bounty)
        {
            Write(BpCapsulesTitle, values, "footer_title");
            Write(BpCapsulesText, values, "footer_text");
            Write(GaugeLabel, values, "footer_gauge_label");
        }
        else
        {
            Write(BpCapsulesText, values, "bp_capsule_num");
        }

        ShowGauge();
    }

    public void ShowGauge()
    {
        var state = mapManager.QuestMapParams;
        bool isBounty = FooterTypeData == FooterType.Rogue_Bounty;
        int now = isBounty ? state.BountyPoint : state.BpNow;
        int max = isBounty ? state.BountyPointMax : state.BpMax;
        BpText.Set($"{now} / {max}");
        MapMeter.Fill(GaugeBp, now, max);
    }

    static void Write(Text label, MapValues values, string key) => label.Set(values.Text(key) ?? label.text);
}
