namespace Orvo.Battle;

/// <summary>
/// Builds the board: a card for each unit of the script. All cards exist at once; each is finished and put in its place when
/// the pictures have arrived.
/// </summary>
public sealed partial class BattleCardGenerator : Component
{
    BattleManager bMgr = null!;
    BattleBillboard? bBillboard;
    bool isDisableVehicleScale;
    float vehicleScale = 0.5f;

    /// <summary>Side (0 is the viewer's), row, column; empty cells hold nothing.</summary>
    public BattleCard?[,,] Deck { get; } = new BattleCard?[2, BattleDefine.DECK_Y, BattleDefine.DECK_X];

    /// <summary>Reinforcements by unit.</summary>
    public Dictionary<int, BattleCard> EntryDic { get; } = [];

    /// <summary>All cards exist; their pictures may still be on the way.</summary>
    public bool CreateDeckFlag { get; private set; }

    /// <summary>Cards that are not finished yet.</summary>
    public int LoadCount { get; private set; }

    /// <summary>Units as the script places them, side 0 the owner's whoever watches.</summary>
    public int[,,] DeckArrayForReplay => bMgr.deckList;

    public void Initialize(BattleManager manager)
    {
        bMgr = manager;
        CardMaterials.AddTo(World.The<Materials>());
        bBillboard = World.Find("3D/Card")?.Get<BattleBillboard>();
        bBillboard?.Initailize();
        isDisableVehicleScale = manager.BaseDic.IsVehicleScaleOff;
        vehicleScale = (float)(manager.BaseDic.VehicleScale ?? vehicleScale);
    }

    public IEnumerator<Wait> CreateDeck()
    {
        var loader = Object.GetOrAdd<BattleAssetBundleLoader>();
        var units = bMgr.unitList;
        LoadCount = units.Length;
        loader.LoadCardImg(bMgr.cardList);
        for (int unit = 0; unit < units.Length; unit++)
        {
            try
            {
                Place(CreateCard(units[unit], unit), loader);
            }
            catch (Exception e)
            {
                World.Log.Error($"Unit {unit} can't take part in the battle", e);
                LoadCount--;
                LoadCompleteNoAtlas();
            }
        }

        CreateDeckFlag = true;
        if (units.Length == 0)
            LoadCompleteNoAtlas();
        yield break;
    }

    /// <summary>Finds the cell in which the script puts a unit; side 0 is the viewer's.</summary>
    public BattleCell CellOf(int unit)
    {
        for (int side = 0; side < 2; side++)
        {
            for (int row = 0; row < BattleDefine.DECK_Y; row++)
            {
                for (int column = 0; column < BattleDefine.DECK_X; column++)
                {
                    if (DeckArrayForReplay[bMgr.ChangeView ? 1 - side : side, row, column] == unit)
                        return new BattleCell(side, row, column);
                }
            }
        }

        return BattleCell.None;
    }

    /// <summary>Puts a card on the board, or aside as a reinforcement.</summary>
    void Place(BattleCard card, BattleAssetBundleLoader loader)
    {
        var cell = CellOf(card.unitID);
        if (cell.IsOnBoard)
        {
            card.ally_enemy_flag = cell.Side == 0;
            Deck[cell.Side, cell.Row, cell.Column] = card;
            StartRoutine(Loading(card, loader, () => PutOnBoard(card, cell)));
            return;
        }

        bool isOwners = bMgr.unitList[card.unitID].UserId == bMgr.BaseDic.Sides[0].UserId;
        card.ally_enemy_flag = isOwners != bMgr.ChangeView;
        EntryDic[card.unitID] = card;
        StartRoutine(LoadingEntry(card, loader));
    }

    /// <summary>The last steps of a card, when all pictures are there or have failed. All of it happens in one step.</summary>
    IEnumerator<Wait> Loading(BattleCard card, BattleAssetBundleLoader loader, Action place)
    {
        while (!loader.IsFinishDownload())
            yield return Wait.Step;
        try
        {
            card.texture = loader.GetTexture(card.cardID) ?? card.texture;
            ShowFace(card);
            if (card.cardType == BattleDefine.CARD_TYPE.CARD_TYPE_VEHICLE)
                VehicleInitialize(card);
            else
                card.obj.LocalScale *= FaceSize[card.Side];
            place();
        }
        finally
        {
            LoadCount--;
            LoadCompleteNoAtlas();
        }
    }

    IEnumerator<Wait> LoadingEntry(BattleCard card, BattleAssetBundleLoader loader) => Loading(card, loader, () => PutAside(card));

    /// <summary>Lets the battle begin, once all cards stand.</summary>
    void LoadCompleteNoAtlas()
    {
        if (LoadCount > 0)
            return;
        bMgr.SetMarker(BattleManager.PlayingMarker);
        Controller.EndProcessing();
    }
}
