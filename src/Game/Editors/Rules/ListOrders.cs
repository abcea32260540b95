namespace Orvo.Editors;

/// <summary>The filters of the list. Pages name their labels, and those for a support deck, by these numbers.</summary>
enum FilterType
{
    All,
    Light,
    Dark,
    Neutral,
    Skill,
    S_Range,
    M_L_Range,
    Healer_Mechanic,
    EventPower,
    SupportAbility,
    Length,
}

/// <summary>The sorts of the list. The settings keep these numbers. For the two kinds of names, <c>Desc</c> is A to Z.</summary>
enum SortType
{
    Recent,
    Lv_Desc,
    Lv_Asc,
    Atk_Desc,
    Atk_Asc,
    Def_Desc,
    Def_Asc,
    Cost_Desc,
    Cost_Asc,
    Rarity_Desc,
    Rarity_Asc,
    SkillLv_Desc,
    SkillLv_Asc,
    CardName_Desc,
    CardName_Asc,
    SkillName_Desc,
    SkillName_Asc,
    Acc_Desc,
    Acc_Asc,
    Eva_Desc,
    Eva_Asc,
    Length,
}

/// <summary>The races that the list shows: cards with any of them, or with all.</summary>
readonly record struct RaceFilter(Race Selected, bool NeedsAll = false);
