namespace Orvo.Editors;

/// <summary>Decides which cards the list shows, and in which order. Only characters are filtered.</summary>
sealed class DeckEditClassifyManager(DeckEditCardManager cards)
{
    public CardType Kind { get; set; }

    public FilterType FilterChoice { get; set; }

    public SortType SortChoice { get; set; }

    /// <summary>The races that the list shows; null where the editor has no such filter.</summary>
    public RaceFilter? RaceChoice { get; set; }

    public IReadOnlyList<FilterType> OfferedFilters { get; set; } = FiltersBefore(FilterType.Length);

    /// <summary>Whether the list is there to fill a support deck. Its kind is fixed then.</summary>
    public bool IsSupport { get; private set; }

    public static FilterType[] FiltersBefore(FilterType end) => [.. Enum.GetValues<FilterType>().Where(filter => filter < end)];

    /// <summary>Compares two names as the two sorts by name do.</summary>
    public static int CompareString(string? a, string? b) => string.CompareOrdinal(NameOrder.KeyOf(a ?? ""), NameOrder.KeyOf(b ?? ""));

    public void SetUiFilterSupport(IReadOnlyList<FilterType> offered)
    {
        IsSupport = true;
        OfferedFilters = offered;
    }

    public void SetUiFilterFormation()
    {
        IsSupport = false;
        ResetUi();
    }

    /// <summary>Offers every filter again.</summary>
    public void ResetUi() => OfferedFilters = FiltersBefore(FilterType.Length);

    /// <summary>Selects exactly these races; none at all leaves the selection as it is.</summary>
    /// <param name="isOr">Whether one of them is enough from now on. Off leaves that as it is.</param>
    public void SetRaceTypeToggle(Race raceType, bool isOr)
    {
        if (raceType > 0)
            RaceChoice = new RaceFilter(raceType & Races.Named, NeedsAll: !isOr && RaceChoice is { NeedsAll: true });
    }

    public List<DeckEditCard> Execute()
    {
        var list = cards.CardDic[Kind];
        return Sort(SortChoice, Kind == CardType.Character ? FilterRace(Filter(FilterChoice, list)) : list);
    }

    public static IEnumerable<DeckEditCard> Filter(FilterType filter, IEnumerable<DeckEditCard> cardList) => cardList.Where(card => filter switch
    {
        FilterType.All => true,
        FilterType.Light => card.SideData == Side.Light,
        FilterType.Dark => card.SideData == Side.Dark,
        FilterType.Neutral => card.SideData == Side.Neutral,
        FilterType.Skill => card.HasSkill,
        FilterType.S_Range => card.Range == RangeType.Short,
        FilterType.M_L_Range => card.Range != RangeType.Short,
        FilterType.Healer_Mechanic => card.ExAtkText.Contains("HEA") || card.ExAtkText.Contains("REP"),
        FilterType.EventPower => card.CheckBitFlag(BitFlag.Event),
        FilterType.SupportAbility => card.CheckBitFlag(BitFlag.SupportAbility),
        _ => false,
    });

    public IEnumerable<DeckEditCard> FilterRace(IEnumerable<DeckEditCard> cardList)
    {
        if (RaceChoice is not var (mask, needsAll))
            return cardList;

        // Whoever selects every race wants those too that can't be selected.
        if (IsSupport && mask == Races.Named)
            mask |= Races.Unnamed;
        return cardList.Where(card => needsAll ? (card.RaceData & mask) == mask : card.RaceData.IsContainRace(mask));
    }

    /// <summary>Puts cards in order. Equal ones keep theirs.</summary>
    public static List<DeckEditCard> Sort(SortType sort, IEnumerable<DeckEditCard> cardList)
    {
        bool isDesc = (int)sort % 2 == 1;
        return [.. sort switch
        {
            SortType.Lv_Desc or SortType.Lv_Asc => ByNumber(static card => card.Lvl),
            SortType.Atk_Desc or SortType.Atk_Asc => ByNumber(static card => card.Atk),
            SortType.Def_Desc or SortType.Def_Asc => ByNumber(static card => card.Def),
            SortType.Cost_Desc or SortType.Cost_Asc => ByNumber(static card => card.Cost),
            SortType.Rarity_Desc or SortType.Rarity_Asc => ByNumber(static card => card.Rarity),
            SortType.SkillLv_Desc or SortType.SkillLv_Asc => ByNumber(static card => card.SkillLvl),
            SortType.CardName_Desc or SortType.CardName_Asc => ByName(static card => card.Name),
            SortType.SkillName_Desc or SortType.SkillName_Asc => ByName(static card => card.SkillName),
            SortType.Acc_Desc or SortType.Acc_Asc => ByNumber(static card => card.Acc),
            SortType.Eva_Desc or SortType.Eva_Asc => ByNumber(static card => card.Eva),
            _ => cardList,
        }];

        IEnumerable<DeckEditCard> ByNumber(Func<DeckEditCard, int> key) => isDesc ? cardList.OrderByDescending(key) : cardList.OrderBy(key);

        // The names of these two sorts are the wrong way round: Desc is A to Z.
        IEnumerable<DeckEditCard> ByName(Func<DeckEditCard, string> name) => isDesc
            ? cardList.OrderBy(card => NameOrder.KeyOf(name(card)), StringComparer.Ordinal)
            : cardList.OrderByDescending(card => NameOrder.KeyOf(name(card)), StringComparer.Ordinal);
    }
}
