namespace Orvo.Battle;

using static BattleDefine;

/// <summary>What others ask the battle for. Most answers come from the class whose business it is.</summary>
public partial class BattleManager
{
    public PageVariables variableDic => _script.Variable;

    public IReadOnlyDictionary<string, string> imageDic => _script.Image;

    public ScriptCard[] cardList => _script.Card;

    public ScriptUnit[] unitList => _script.Unit;

    public int[,,] deckList => _script.Deck;

    public ScriptTurn[] scenarioList => _script.Scenario;

    public ScriptBase BaseDic => _script.Base;

    public SkillInfo[] SkillInfoList => _script.Base.Skills;

    /// <summary>The viewer is the enemy of the script's owner.</summary>
    public bool ChangeView => _script.ChangeView;

    /// <summary>Weapons that are newer than this program. Null when their table could not be loaded.</summary>
    public AdditionalWeapon[]? AddWeaponList { get; internal set; }

    /// <summary>Skills that are newer than this program. Null when their table could not be loaded.</summary>
    public AdditionalSkill[]? AddSkillList { get; internal set; }

    /// <summary>Skills of support cards. Null when their table could not be loaded.</summary>
    public AdditionalSkill[]? AddSupportSkillList { get; private set; }

    /// <summary>Shows all attacks.</summary>
    public BattleWeaponEffectManager Weapons => bceMgr;

    /// <summary>The board by side (0 is the viewer's), row and column.</summary>
    public BattleCard?[,,] Deck => _board.Cells;

    public Button skipButton => Controls.skipButton;

    public SceneObject skipButtonObj => Controls.skipButtonObj;

    public Button skipScreenButton => Controls.skipScreenButton;

    public Button replayButton => Controls.replayButton;

    public Slider speedSlider => Controls.speedSlider;

    /// <summary>The replay speed: 0 is normal, 3 the fastest. It is the index of tables such as <see cref="BLASTER_SPEED"/>.</summary>
    public int BattleSpeed => Controls.Speed.Index;

    public bool PauseFlag => Controls.PauseFlag;

    /// <summary>The panel with the strength of the viewer's side belongs to this battle.</summary>
    public bool isViewBattleStrengthPanel => BaseDic.IsFought && BaseDic.HasStrengthPanel;

    /// <summary>The cut-in before the battle is over.</summary>
    public bool CutinEndFlag
    {
        get => _cutin.CutinEndFlag;
        set => _cutin.CutinEndFlag = value;
    }

    /// <summary>The first panel of the queue may begin.</summary>
    public bool CoroutineFlag
    {
        get => _panels.CoroutineFlag;
        set => _panels.CoroutineFlag = value;
    }

    /// <summary>Parts of the battle may say here that they show something. The value is not kept: steps wait for the counters alone.</summary>
    public bool ProgressFlag
    {
        set { }
    }

    /// <summary>The turn that the next step takes; below 0 before the fight.</summary>
    public int Turn => _clock.Turn;

    /// <summary>All turns have been played.</summary>
    public bool IsOver => _clock.IsOver;

    /// <summary>A trap or a penalty decides, and nobody fights.</summary>
    public bool isOverlayNeedInitialized() => !BaseDic.IsFought;

    /// <summary>Finds the card of a unit on the board. Defeated ones stay there until the next turn.</summary>
    public BattleCard? GetCard(int unit)
    {
        if (_board.Find(unit) is { IsOnBoard: true } cell)
            return _board[cell];
        World.Log.Note("battle", $"Can't Get Card!!!!! id {unit}");
        return null;
    }

    public BattleCell GetDeckIndex(int unit) => _board.Find(unit);

    /// <summary>Finds a reinforcement, whether it has arrived or not.</summary>
    public BattleCard? GetEntryCard(int unit) => bcGen.EntryDic.GetValueOrDefault(unit);

    /// <summary>The unit that leads a side; 0 is the viewer's.</summary>
    public int LeaderOf(int side) => _script.SideOf(side).Leader;

    /// <summary>Gives each shot of the battle a number of its own.</summary>
    public int GetBulletID() => bulletID++;

    /// <summary>Steps that still lie between the two sides.</summary>
    public int getCurrentIntervalNum() => _clock.DistanceLeft;

    /// <summary>The unit uses a skill in this turn.</summary>
    public bool isInvokeSkill(int unit) => currentTurnScenarioDic?.Skills.Any(skill => skill.Unit == unit) == true;

    /// <summary>Shows what an action did to its target. Nothing happens when one of the cards is missing.</summary>
    public void ReceiveDamage(Blow blow, BattleCard? attacker, BattleCard? target) => _damage.ReceiveDamage(blow, attacker, target);

    /// <summary>A shot that was sent back hits the card that fired it.</summary>
    public void ReflectBlasterDamage(Blow blow, BattleCard sender) => _damage.ReflectBlasterDamage(blow, sender);

    /// <summary>The first panel of the queue is over: the next one may begin.</summary>
    public void UpdatePanelCoroutineList() => _panels.UpdatePanelCoroutineList();

    /// <summary>Writes down who stands in each cell of a side, for those who look for a fault.</summary>
    public void DeckLog(int side)
    {
        for (int row = 0; row < DECK_Y; row++)
        {
            for (int column = 0; column < DECK_X; column++)
                World.Log.Note("battle", $"[{row}, {column}] {Deck[side, row, column]?.unitID ?? -1}");
        }
    }
}
