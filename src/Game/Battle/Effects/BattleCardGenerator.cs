namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Builds the board: a card for each unit of the script.</summary>
public sealed class BattleCardGenerator : Component
{
    /// <summary>Side (0 is the viewer's), row, column; empty cells hold nothing.</summary>
    public BattleCard?[,,] Deck { get; private set; } = new BattleCard?[2, BattleDefine.DECK_Y, BattleDefine.DECK_X];

    /// <summary>Reinforcements by unit.</summary>
    public Dictionary<int, BattleCard> EntryDic { get; } = [];

    /// <summary>All cards exist; their pictures may still be on the way.</summary>
    public bool CreateDeckFlag { get; private set; }

    /// <summary>Cards that are not finished yet.</summary>
    public int LoadCount { get; private set; }

    /// <summary>Units as the script places them, side 0 the owner's whoever watches.</summary>
    public int[,,] DeckArrayForReplay { get; private set; } = new int[2, BattleDefine.DECK_Y, BattleDefine.DECK_X];

    public void Initialize(BattleManager manager)
    {
    }

    public IEnumerator<Wait> CreateDeck()
    {
        CreateDeckFlag = true;
        yield break;
    }

    /// <summary>Gives the card in this cell its weapon. It may be called again after a replay, like the two below.</summary>
    public void SetWeapon(int side, int row, int column)
    {
    }

    public void SetIcon(BattleCard card)
    {
    }

    /// <param name="group">"Card_Ally" or "Card_Enemy".</param>
    public void SetShadow(BattleCard card, string group)
    {
    }
}
