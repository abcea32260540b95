namespace Orvo.Battle;

using Orvo.Core;
using Orvo.Engine;
using Orvo.Shell;

/// <summary>
/// Builds the board: a card for each unit of the script. All cards exist at once; each is finished and put in its place when
/// the pictures have arrived.
/// </summary>
public sealed partial class BattleCardGenerator : Component
{
    BattleManager _battle = null!;
    BattleBillboard? _billboard;
    bool _isDisableVehicleScale;
    float _vehicleScale = 0.5f;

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
        _battle = manager;
        CardMaterials.AddTo(World.The<Materials>());
        ReadField();
        _billboard = World.Find("3D/Card")?.Get<BattleBillboard>();
        _billboard?.Initailize();
        _isDisableVehicleScale = IsOn(manager.BaseDic["is_disable_vehicle_scale"]);
        _vehicleScale = (float)(manager.BaseDic["vehicle_scale"].Number ?? _vehicleScale);
    }

    public IEnumerator<Wait> CreateDeck()
    {
        var loader = Object.GetOrAdd<BattleAssetBundleLoader>();
        var units = _battle.unitList.Items.ToArray();
        LoadCount = units.Length;
        loader.LoadCardImg(_battle.cardList);
        for (int unit = 0; unit < units.Length; unit++)
        {
            try
            {
                StartRoutine(Finish(Place(CreateCard(units[unit], unit), unit), loader));
            }
            catch (Exception e)
            {
                World.Log.Error($"Unit {unit} can't take part in the battle", e);
                LoadCount--;
            }
        }

        CreateDeckFlag = true;
        if (LoadCount == 0)
            Complete();
        yield break;
    }

    void ReadField()
    {
        var deck = _battle.deckList;
        for (int side = 0; side < 2; side++)
        {
            for (int row = 0; row < BattleDefine.DECK_Y; row++)
            {
                for (int column = 0; column < BattleDefine.DECK_X; column++)
                {
                    var unit = deck[side][row][column];
                    DeckArrayForReplay[side, row, column] = unit.Exists ? BattleDefine.ToInt(unit) : -1;
                }
            }
        }
    }

    /// <summary>Where the script puts a unit, on the viewer's side first. A unit that stands in several cells counts in the first.</summary>
    BattleCell CellOf(int unit)
    {
        for (int side = 0; side < 2; side++)
        {
            int owner = _battle.ChangeView ? 1 - side : side;
            for (int row = 0; row < BattleDefine.DECK_Y; row++)
            {
                for (int column = 0; column < BattleDefine.DECK_X; column++)
                {
                    if (DeckArrayForReplay[owner, row, column] == unit)
                        return new BattleCell(side, row, column);
                }
            }
        }

        return BattleCell.None;
    }

    /// <summary>Puts a card on the board, or aside as a reinforcement.</summary>
    BattleCard Place(BattleCard card, int unit)
    {
        var cell = CellOf(unit);
        if (cell.IsOnBoard)
        {
            card.ally_enemy_flag = cell.Side == 0;
            Deck[cell.Side, cell.Row, cell.Column] = card;
        }
        else
        {
            long owner = BattleDefine.ToInt64(_battle.unitList[unit]["uid"]);
            card.ally_enemy_flag = owner == BattleDefine.ToInt64(_battle.BaseDic["owner_user_id"]) != _battle.ChangeView;
            EntryDic[unit] = card;
        }

        return card;
    }

    /// <summary>The last steps of a card, when all pictures are there or have failed. All of it happens in one step.</summary>
    IEnumerator<Wait> Finish(BattleCard card, BattleAssetBundleLoader loader)
    {
        while (!loader.IsFinishDownload())
            yield return Wait.Step;
        try
        {
            if (loader.GetTexture(card.cardID) is { } picture)
                card.texture = picture;
            var face = card.obj_card.Get<Quad>()!;
            face.texture = card.texture;
            face.color = FrameOf(card);
            if (card.cardType == BattleDefine.CARD_TYPE.CARD_TYPE_VEHICLE)
                ShapeVehicle(card);

            var cell = CellOf(card.unitID);
            if (cell.IsOnBoard)
                PutOnBoard(card, cell);
            else
                PutAside(card);
        }
        finally
        {
            LoadCount--;
            if (LoadCount == 0)
                Complete();
        }
    }

    /// <summary>All cards stand: the battle may begin.</summary>
    static void Complete()
    {
        LogManager.RemoveLog(LogManager.LogType.Crash, "BattleStanby");
        LogManager.AddLog(LogManager.LogType.Crash, "BattleStart");
        Controller.EndProcessing();
    }

    static bool IsOn(Json value) => value.Text is "1" or "True" or "true";
}
