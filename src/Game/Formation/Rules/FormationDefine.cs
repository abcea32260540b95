namespace Orvo.Formation;

using Orvo.Editors;

/// <summary>The formation editor's fixed numbers, and how it behaves where the deck editor behaves otherwise.</summary>
static class FormationDefine
{
    public const int DECK_MAX = Footprint.DeckCardNum;
    public const int DECK_MAX_STACK_NUM = Stacks.MostInAll;

    /// <summary>The screen opens once the characters up to this index, counted from 0, have their pictures.</summary>
    public const int PRE_LOAD_IMAGE_MAX_NUM = 25;

    /// <summary>Seconds after which a picture is given up.</summary>
    public const int GET_IMAGE_TIME_LATER = 30;

    /// <summary>The number of templates that the classic layout can save and name.</summary>
    public const int NamedTemplates = 3;

    /// <summary>The number of templates that the reformed layout lists.</summary>
    public const int ListedTemplates = 6;

    public static readonly EditorRules Editing = new()
    {
        SwapsLargeCards = false,
        AppliesUnitsAtOnce = true,
        MostUnits = static _ => Stacks.MostInFormationPlace,
        StackValues = StackValues,
        RemovesStackFromList = false,
        RemovesBarredCards = true,
        RecountsUnchanged = false,
        SortsEnd = SortType.Acc_Desc,
        MarksPerfectValues = true,
        Sounds = new(Choice: "se_sys_check", Info: null, SecondTap: "se_sys_menu_cls", EmptyTap: "se_sys_window_opn"),
    };

    /// <summary>The values of some units together. No units are shown as one, and few units keep the card's own accuracy.</summary>
    static CardValues StackValues(DeckEditCard card, int num)
    {
        int units = Math.Max(1, num);
        return CardValues.OfUnits(card, units) with
        {
            Acc = units > Stacks.PlainUnits ? Stacks.CalcStackAcc(card.Acc, units) : card.Acc,
            Eva = (long)card.Eva * units,
        };
    }
}
