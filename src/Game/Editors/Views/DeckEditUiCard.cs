/*
 * Fills the detail panel from one CardSelection, with Show as the way in. Show fills the parts
 * that stay fixed for a card only when the selection differs from the last one, then rewrites the
 * remove button, cover text, values and unit buttons on every call. A null selection deactivates
 * the panel. OnEnabled and OnDisabled register it with the Controller and take it off again, and
 * going back is passed to the EditorBoard above it.
 */
namespace Orvo.Editors;

using static EditorTexts;
using static Orvo.Localizations.Wording;

/// <summary>The detail panel for cards of all three kinds. It lies over the list, never over the grid.</summary>
sealed class DeckEditUiCard : Component, IOverlay
{
    /// <summary>The words for the rarities, from the lowest.</summary>
    public Picture[] RarityTexture = [];

    public Color plainValue, perfectValue;

    public Image RarityImage = null!;
    public RaceIcons RaceImages = null!;
    public Text EvolveValue = null!, StockValue = null!, StackValue = null!;

    /// <summary>The lines of the table, each with its caption.</summary>
    public ValueLine LvlValue = null!, CostValue = null!, AtkValue = null!, DefValue = null!, HpValue = null!, RangeValue = null!;
    public ValueLine AccValue = null!, EvaValue = null!, ActionValue = null!, AtkPtnValue = null!;
    public ValueLine XSizeValue = null!, YSizeValue = null!, DurabilityValue = null!;

    [At("Bar/Name")]
    public Text CardName = null!;

    [At("Bar/Remove")]
    public Button ButtonRemove = null!;

    [At("Scroll")]
    public Scroll ScrollContent = null!;

    [At("Scroll/Content/Cover")]
    public Text CoverText = null!;

    [At("Scroll/Content/Stack")]
    public SceneObject Stack = null!;

    [At("Scroll/Content/Stack/Minus")]
    public Button ButtonStackMinus = null!;

    [At("Scroll/Content/Stack/Plus")]
    public Button ButtonStackPlus = null!;

    [At("Scroll/Content/Stack/Max")]
    public Button ButtonStackMax = null!;

    [At("Scroll/Content/Main/Side/Card")]
    public EditorCard CardImage = null!;

    [At("Scroll/Content/Skill")]
    public Talent Skill = null!;

    [At("Scroll/Content/Ability")]
    public Talent Ability = null!;

    /// <summary>
    /// The selection last given to Show. It becomes null on closing, so opening the same card again
    /// fills the whole panel anew.
    /// </summary>
    CardSelection? _shown;

    /// <summary>Whether fully evolved cards have their values in gold.</summary>
    public bool MarksPerfectValues { get; set; }

    string IOverlay.Caption => CardName.text;

    bool IOverlay.Cancelable => true;

    /// <param name="selection">The card that is shown; null closes the panel.</param>
    /// <param name="cover">Why the card can't be placed; null when it can.</param>
    public void Show(CardSelection? selection, string? cover)
    {
        // Compared before _shown is overwritten; afterwards the two would always be equal and the
        // fixed parts would never be filled.
        bool isOther = selection != _shown;
        _shown = selection;
        Object.IsActive = selection != null;
        if (selection == null)
            return;
        // Skipped for the same selection, so a refresh of its numbers leaves the scroll position
        // where it is.
        if (isOther)
            AssignCommonParams(selection.Card);
        ButtonRemove.Object.IsActive = selection.isRemoveCard;
        CoverText.Object.IsActive = cover != null;
        CoverText.text = cover ?? "";
        ShowValues(selection.Card, selection.Values);
        UpdateStackButton(selection);
    }

    void IOverlay.GoBack() => Object.Above<EditorBoard>()!.UiClose();

    protected override void OnEnabled() => Controller.ShowPanel(this);

    protected override void OnDisabled() => Controller.HidePanel(this);

    void AssignCommonParams(DeckEditCard card)
    {
        ScrollContent.Offset = default;
        CardName.text = card.Name;
        CardImage.Show(card);
        // The rarity is used directly as an index from 0, so RarityTexture must be filled before
        // the first Show and have an entry for every rarity; otherwise this throws.
        RarityImage.sprite = RarityTexture[card.Rarity];
        EvolveValue.text = card.EvolveText;
        RaceImages.Show(card.RaceIcons);
        Skill.Show(card.SkillName, card.SkillText);
        string skillLevel = PageText("skill_lvl_text"); // not sent by a server where skills have no levels
        Skill.Level.text = card.SkillLvl == 0 || skillLevel == "" ? "" : $"{skillLevel} {card.SkillLvl}";
        Ability.Show(card.AbilityName, card.AbilityText);
    }

    void ShowValues(DeckEditCard card, CardValues sums)
    {
        var (width, height) = card.GetCardSizeXY();
        var range = DeckEditCard.GetRangeType(card.RangeFull);
        // One colour serves the name and all lines. It is chosen anew on each call, so gold from
        // one card does not stay for the next.
        var color = MarksPerfectValues && card.CheckBitFlag(BitFlag.PerfectEvolve) ? perfectValue : plainValue;
        CardName.color = color;
        Set(LvlValue, $"{card.Lvl}", isShown: card.Lvl > 0);
        Set(CostValue, $"{sums.Cost}");
        Set(AtkValue, Amount(sums.Atk));
        Set(DefValue, Amount(sums.Def));
        Set(HpValue, Amount(sums.Hp));
        // A range without a known type is shown as the card's own text. Otherwise the enum
        // member's name forms the key: Short gives APP_EDITOR_RANGE_SHORT, so renaming a member
        // changes the key.
        Set(RangeValue, range == RangeType.None ? card.RangeFull : Localized($"APP_EDITOR_RANGE_{range}".ToUpperInvariant()));
        Set(AccValue, $"{sums.Acc}");
        Set(EvaValue, $"{sums.Eva}");
        Set(ActionValue, card.Action);
        Set(AtkPtnValue, card.AtkPtn);

        bool isVehicle = card.CardTypeData == CardType.Vehicle;
        Set(XSizeValue, $"{width}", isVehicle);
        Set(YSizeValue, $"{height}", isVehicle);
        Set(DurabilityValue, card.Durability, isVehicle);

        // Sets visibility both ways, so a line hidden for one card, such as the level when it is
        // 0, returns for the next.
        void Set(ValueLine line, string value, bool isShown = true)
        {
            line.Object.IsActive = isShown;
            line.Value.text = value;
            line.Value.color = color;
        }
    }

    void UpdateStackButton(CardSelection selection)
    {
        Stack.IsActive = selection.Card.IsStack;
        StockValue.Set($"{selection.StockIntValue}");
        StackValue.Set($"{selection.StackIntValue}");
        ButtonStackMinus.interactable = selection.CanTake;
        ButtonStackPlus.interactable = selection.CanAdd;
        ButtonStackMax.interactable = selection.CanMax;
        // Max can be absent altogether, whereas CanMax only decides whether it responds.
        ButtonStackMax.Object.IsActive = selection.OffersMax;
    }
}
