namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Replays a battle that the server has decided.</summary>
public sealed partial class BattleManager : Component
{
    /// <summary>Parts of the script.</summary>
    public Json variableDic, imageDic, baseDic, cardList, unitList, deckList, scenarioList;

    public Json BaseDic => baseDic;

    public Json SkillInfoList => baseDic["skill_info"];

    /// <summary>Rows of the tables that come with battles; without <see cref="Json.Exists"/> when they could not be loaded.</summary>
    public Json AddWeaponList { get; private set; }

    public Json AddSkillList { get; private set; }

    public Json AddSupportSkillList { get; private set; }

    /// <summary>Side (0 is the viewer's), row, column.</summary>
    public BattleCard?[,,] Deck { get; private set; } = new BattleCard?[2, BattleDefine.DECK_Y, BattleDefine.DECK_X];

    /// <summary>The viewer is the enemy of the script's owner.</summary>
    public bool ChangeView { get; private set; }

    public bool PauseFlag { get; private set; }

    /// <summary>0 is normal, 3 the fastest: the index of tables such as <see cref="BattleDefine.BLASTER_SPEED"/>.</summary>
    public int BattleSpeed { get; private set; }

    /// <summary>The cut-in before the battle is over.</summary>
    public bool CutinEndFlag { get; set; }

    /// <summary>The card of this unit on the board. Defeated ones stay there until the next turn.</summary>
    public BattleCard? GetCard(int unit) => GetDeckIndex(unit) is { IsOnBoard: true } cell ? Deck[cell.Side, cell.Row, cell.Column] : null;

    public BattleCell GetDeckIndex(int unit)
    {
        for (int side = 0; side < 2; side++)
        {
            for (int row = 0; row < BattleDefine.DECK_Y; row++)
            {
                for (int column = 0; column < BattleDefine.DECK_X; column++)
                {
                    if (Deck[side, row, column]?.unitID == unit)
                        return new BattleCell(side, row, column);
                }
            }
        }

        return BattleCell.None;
    }

    /// <summary>A reinforcement, whether it has arrived or not.</summary>
    public BattleCard? GetEntryCard(int unit) => null;

    /// <summary>A number for each shot of the battle.</summary>
    public int GetBulletID() => _lastBullet++;

    /// <summary>Steps that still lie between the two sides.</summary>
    public int getCurrentIntervalNum() => 0;

    /// <summary>Whether this unit uses a skill in this turn.</summary>
    public bool isInvokeSkill(int unit) => false;

    /// <summary>Shows what an action did to its target.</summary>
    public void ReceiveDamage(Json result, BattleCard? attacker, BattleCard? target)
    {
    }

    int _lastBullet;
}
