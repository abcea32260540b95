namespace Orvo.Editors;

using Orvo.Engine;
using static EditorTexts;

/// <summary>The detail panel for cards of all three kinds. It lies over the list, never over the grid.</summary>
sealed class DeckEditUiCard : Component
{
    /// <summary>By rarity.</summary>
    public Picture[] rarities = [];

    public Color plainValue, perfectValue;

    [At("Bar/Name")]
    public Text cardName = null!;

    [At("Bar/Remove")]
    public SceneObject remove = null!;

    [At("Scroll")]
    public Scroll scroll = null!;

    [At("Scroll/Content/Stack")]
    public SceneObject stack = null!;

    [At("Scroll/Content/Main/Side/Card")]
    public EditorCard face = null!;

    [At("Scroll/Content/Main/Table/Rank")]
    public SceneObject rank = null!;

    [At("Scroll/Content/Main/Table/Values")]
    public SceneObject values = null!;

    [At("Scroll/Content/Main/Table/Races/Icons")]
    public RaceIcons races = null!;

    [At("Scroll/Content/Skill")]
    public SceneObject skill = null!;

    [At("Scroll/Content/Ability")]
    public SceneObject ability = null!;

    CardSelection? _shown;

    /// <summary>Fully evolved cards have their values in gold.</summary>
    public bool MarksPerfectValues { get; set; }

    /// <param name="selection">Null closes it.</param>
    public void Show(CardSelection? selection)
    {
        bool isOther = selection != _shown;
        _shown = selection;
        Object.IsActive = selection != null;
        if (selection == null)
            return;
        if (isOther)
            ShowCard(selection.Card);
        remove.IsActive = selection.CanRemove;
        ShowValues(selection.Card, selection.Values);
        ShowStack(selection);
    }

    void ShowCard(DeckEditCard card)
    {
        scroll.Offset = default;
        cardName.text = card.Name;
        face.Show(card);
        rank.Find<Image>("Rarity")!.sprite = rarities[card.Rarity];
        rank.Find<Text>("Evolution")!.text = card.EvolveText;
        races.Show(card.RaceIcons);
        ShowTalent(skill, card.SkillName, card.SkillText);
        skill.Find<Text>("Head/Level")!.text = card.SkillLvl == 0 ? "" : $"{PageText("skill_lvl_text")} {card.SkillLvl}";
        ShowTalent(ability, card.AbilityName, card.AbilityText);
    }

    static void ShowTalent(SceneObject section, string name, string text)
    {
        section.IsActive = name.Length > 0;
        section.Find<Text>("Head/Name")!.text = name;
        section.Find<Text>("Text")!.text = text;
    }

    void ShowValues(DeckEditCard card, CardValues sums)
    {
        var footprint = new Footprint(card.Size);
        var range = DeckEditCard.GetRangeType(card.RangeFull);
        var color = cardName.color = MarksPerfectValues && card.CheckBitFlag(BitFlag.PerfectEvolve) ? perfectValue : plainValue;
        Set("Lvl", $"{card.Lvl}");
        Set("Cost", $"{sums.Cost}");
        Set("Atk", Amount(sums.Atk));
        Set("Def", Amount(sums.Def));
        Set("Hp", Amount(sums.Hp));
        Set("Range", range == RangeType.None ? card.RangeFull : Localized($"APP_EDITOR_RANGE_{range}".ToUpperInvariant()));
        Set("Acc", $"{sums.Acc}");
        Set("Eva", $"{sums.Eva}");
        Set("Action", card.Action);
        Set("AtkPtn", card.AtkPtn);

        bool isVehicle = card.CardTypeData == CardType.Vehicle;
        Set("XSize", $"{footprint.Width}", isVehicle);
        Set("YSize", $"{footprint.Height}", isVehicle);
        Set("Durability", $"{card.Durability}", isVehicle);

        void Set(string name, string value, bool isShown = true)
        {
            var text = values.Find<Text>($"{name}/Value")!;
            text.Object.Parent!.IsActive = isShown;
            text.text = value;
            text.color = color;
        }
    }

    void ShowStack(CardSelection selection)
    {
        stack.IsActive = selection.Card.IsStack;
        stack.Find<Text>("Stock/Value")!.Set($"{selection.StockIntValue}");
        stack.Find<Text>("Count")!.Set($"{selection.StackIntValue}");
        stack.Find<Button>("Minus")!.interactable = selection.CanTake;
        stack.Find<Button>("Plus")!.interactable = selection.CanAdd;
        stack.Find<Button>("Max")!.interactable = selection.CanMax;
        stack.Find("Max")!.IsActive = selection.OffersMax;
    }
}
