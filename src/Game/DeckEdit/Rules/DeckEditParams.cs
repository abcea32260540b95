namespace Orvo.DeckEdit;

using Orvo.Editors;

/// <summary>What the page has told the deck editor, and which deck is being edited.</summary>
sealed class DeckEditParams(Json page)
{
    public const int TemplateNum = 6;

    /// <summary>The seconds that a request may take.</summary>
    public const int TimeOutMax = 60;

    const int DeckNoStep = 100;

    static readonly int[] DeckNoArrays = [100, 200, 300, 400, 500, 600];

    static readonly FilterType[] DefaultSupportFilterTypeList =
        [FilterType.All, FilterType.Light, FilterType.Dark, FilterType.Neutral, FilterType.Skill, FilterType.SupportAbility];

    public Json VariableDic { get; } = page;

    /// <summary>The number of the deck that is being edited, from 100 to 600.</summary>
    public int DeckNo { get; private set; } = page["deck_no"].ParseInt() is { } number && DeckNoArrays.Contains(number) ? number : DeckNoArrays[0];

    /// <summary>The place of the deck among the six, from 1.</summary>
    public int Slot => SlotOf(DeckNo);

    public bool SupportDeckEditMode { get; private set; }

    public DeckRoles Roles { get; } = new([.. DeckRoles.All.Select(role => page[$"assign_{DeckRoles.KeyOf(role)}"].ParseInt() ?? 0)]);

    public DeckLimits Limits { get; } = new(
        CostMax: page["cost_max"].ParseInt() ?? 0,
        StackNumMax: page["stack_num_max"].ParseInt() ?? 0,
        CardNumMax: page["card_num_max_restrict"].ParseInt() ?? Footprint.DeckCardNum,
        IsDisallowSameCard: page["is_disallow_same_card"].IsOneOrTrue(),
        IsDisallowSameCharacter: page["is_disallow_same_character"].IsOneOrTrue());

    /// <summary>The last number in the page's list of characters.</summary>
    public int CharacterNum { get; } = page["chara_num"].ParseInt() ?? 0;

    /// <summary>The last number in the page's list of stacks.</summary>
    public int StackNum { get; } = page["stack_num"].ParseInt() ?? 0;

    /// <summary>The last number in the page's list of vehicles.</summary>
    public int VehicleNum { get; } = page["vehicle_num"].ParseInt() ?? 0;

    public string InDeckText { get; } = page["in_deck_text"].Text ?? "";

    public string InSupportDeckText { get; } = page["in_support_deck_text"].Text ?? "";

    public string PilotText { get; } = page["caution_pilot_text"].Text ?? "";

    public string PlacementRestrictText { get; } = page["placement_restrict_text"].Text ?? "";

    /// <summary>The number of support slots that are read of a loaded deck.</summary>
    public int SupportDeckSlotNum { get; } = page["support_deck_slot_num"].ParseInt() ?? 0;

    /// <summary>The most letters that an ability's name has in its row. Longer ones are cut.</summary>
    public int SupportAbilityListTitleCharacterNum { get; } = Math.Max(0, page["support_ability_list_title_chara_num"].ParseInt() ?? 0);

    public bool IsFirstSupportDeckEdit { get; } = page["is_first_support_deck_edit"].IsOneOrTrue();

    public bool IsDisableTemplateList { get; } = page["is_disable_template_list"].IsOneOrTrue();

    public bool IsDisableAuto { get; } = page["is_disable_auto"].IsOneOrTrue();

    public bool IsDisableTemplateAssign { get; } = page["is_disable_template_assign"].IsOneOrTrue();

    public bool IsDisableTemplateCopy { get; } = page["is_disable_template_copy"].IsOneOrTrue();

    public bool IsDisableTemplateSwitch { get; } = page["is_disable_template_switch"].IsOneOrTrue();

    public bool IsDisableSwitchDeckType { get; } = page["is_disable_switch_deck_type"].IsOneOrTrue();

    public bool IsInvisibleSwitchDeckType { get; } = page["is_invisible_switch_deck_type"].IsOneOrTrue();

    /// <summary>The filters on offer while a support deck is edited.</summary>
    public IReadOnlyList<FilterType> SupportFilterTypeList { get; } = ReadSupportFilters(page) is { Length: > 0 } own ? own : DefaultSupportFilterTypeList;

    /// <param name="index">The place of the deck among the six, from 0.</param>
    public static int TranslateDeckNo(int index) => DeckNoArrays[index is >= 0 and < TemplateNum ? index : 0];

    public static int SlotOf(int deckNo) => deckNo / DeckNoStep;

    /// <summary>Begins to edit another deck. Roles that were chosen for the last one and not saved are dropped.</summary>
    public void Switch(int slot, bool isSupport)
    {
        SetDeckNo(slot - 1);
        SupportDeckEditMode = isSupport;
        Roles.DropChoices();
    }

    /// <summary>The text that covers a card of the list; null when the card can be placed.</summary>
    public string? CoverOf(DeckEditCard card, DeckGrid grid)
    {
        if (grid.IsCardPlaced(card) && grid.FreeUnits(card) <= 0)
            return grid.IsSupport ? InSupportDeckText : InDeckText;
        return card.CheckBitFlag(BitFlag.PlacementRestrict) ? card.RestrictText ?? PlacementRestrictText
            : card.CheckBitFlag(BitFlag.Support) ? InSupportDeckText
            : card.CheckBitFlag(BitFlag.InDeck) ? InDeckText
            : card.IsAwayAsPilot ? PilotText
            : null;
    }

    void SetDeckNo(int index) => DeckNo = TranslateDeckNo(index);

    static FilterType[] ReadSupportFilters(Json page) =>
    [
        .. Enumerable.Range(1, page.Count).Select(number => page[$"support_filter{number}"]).TakeWhile(static value => value.Exists)
            .Select(static value => (FilterType)(value.ParseInt() ?? -1)).Where(static filter => filter is >= 0 and < FilterType.Length).Distinct().Order(),
    ];
}
