namespace Orvo.Gallery;

using Orvo.Battle;
using Orvo.Host;
using static Orvo.Battle.BattleDefine;

/// <summary>A battle of a few cards in the front rows. In the only turn all act at once, and time stops at the best moment.</summary>
sealed class SampleDuel
{
    const string Giant = "1099";

    /// <summary>Steps from the first hit to its best moment.</summary>
    const int HitSteps = 3;

    /// <summary>The pictures of the cards of each side: the Light, and the Dark.</summary>
    static readonly string[][] Pictures = [["1002", "1057", "1032", "1041", "1048", "1098"], ["1015", "1058", "1072", "1034", "1042", "1083"]];

    readonly List<object> _cards = [], _units = [], _actions = [], _skills = [], _skillInfo = [], _entries = [];
    readonly List<string> _pictures = [];
    readonly int[][] _rows = [[-1, -1, -1, -1, -1, -1], [-1, -1, -1, -1, -1, -1]];

    /// <summary>The distance between the two sides in cells: shots are seen only on their way.</summary>
    public int Distance { get; init; }

    /// <summary>The words below the battle, which say what is seen.</summary>
    public string Caption { get; init; } = "";

    /// <summary>The unit that leads the viewer's side.</summary>
    public int Leader { get; set; } = -1;

    public static bool Heals(WEAPON_TYPE weapon) => Weapon.All[weapon].Heals;

    /// <summary>Lets a card strike an enemy; a healer helps a friend.</summary>
    /// <param name="column">The column of the card, as the viewer sees it.</param>
    /// <param name="aim">The column of the card's target.</param>
    public void AddStrike(WEAPON_TYPE weapon, int side, int column, int aim)
    {
        int attacker = AddCard(side, column, weapon);
        if (Heals(weapon))
            AddAction(attacker, AddCard(side, aim), ACTION_RESULT.RECOVER, life: 90);
        else
            AddAction(attacker, AddCard(1 - side, aim), ACTION_RESULT.DAMAGE, life: 60);
    }

    /// <summary>Lets a card use a skill. Some show only by what comes of them.</summary>
    public void AddSkill(EFFECT_TYPE skill, int side, int column, int aim, int chance)
    {
        var weapon = skill == EFFECT_TYPE.RIZIZOVO ? WEAPON_TYPE.RIZIZOVO : WEAPON_TYPE.BLASTER_BLUE;
        int owner = AddCard(side, column, weapon);
        int other = AddCard(1 - side, aim);
        AddUse(skill, owner, chance, TargetsOf(skill, owner, other));
        if (skill == EFFECT_TYPE.SELF_DESTRUCT)
            AddAction(owner, owner, ACTION_RESULT.SELF_DESTRUCT_DEFEAT, life: 0);
        else if (skill == EFFECT_TYPE.SHOCK_PUSH)
            AddAction(owner, other, ACTION_RESULT.SHOCK_PUSH_DAMAGE, life: 60);
        else if (skill is EFFECT_TYPE.RESURRECTION or EFFECT_TYPE.CALL_UNION_REINFORCEVEHICLE)
            AddEntry(side, aim, skill == EFFECT_TYPE.RESURRECTION ? ENTRY_DISP_MODE.DISP_MODE_NPC_REINFORCEMENT : ENTRY_DISP_MODE.DISP_MODE_ALLY);
    }

    public void AddUse(EFFECT_TYPE skill, int owner, int chance, params int[] targets)
    {
        _skills.Add(Record(("sklid", _skillInfo.Count), ("unid", owner), ("skltunidary", targets)));
        _skillInfo.Add(Record(("skill_effect_type", (int)skill), ("skill_prob", chance), ("skill_name", skill.ToString())));
    }

    /// <returns>The unit of the card that enters.</returns>
    public int AddEntry(int side, int column, ENTRY_DISP_MODE mode, WEAPON_TYPE weapon = WEAPON_TYPE.BLASTER_RED)
    {
        int unit = AddCard(side, null, weapon);
        _entries.Add(Record(("unid", unit), ("tx", OwnColumn(side, column)), ("ty", 0), ("mode", (int)mode)));
        return unit;
    }

    /// <summary>Writes the script as a server would.</summary>
    public string ToScript() => Json.Write(Script());

    /// <param name="moment">Steps after the turn has begun at which time stops; null is just after the first hit.</param>
    public IEnumerator<Wait> Show(Stage stage, int? moment)
    {
        var battle = stage.World.Templates.Copy("Scene/Battle").Get<BattleManager>()!;
        battle.paramsJson = ToScript();
        string table = File.ReadAllText(Path.Combine(ProgramFolders.Assets, "Server/Bundles/Json/Battle/AdditionalSkill.json"));
        battle.AddSkillList = AdditionalSkill.AllIn(Json.Read(table)["additional_skill"]);
        stage.World.Templates.Copy("Prefab/Gallery/Caption", battle.Object.Find("Content/Battle")).Get<Text>()!.text = Caption;
        var loader = battle.Object.Add<BattleAssetBundleLoader>();
        for (int i = 0; i < _cards.Count; i++)
            loader.SetTexture(i, World.The<Pictures>()[$"card/chara/{_pictures[i][..^1]}/{_pictures[i]}_m"]);
        while (battle.Turn < 1)
            yield return Wait.Step;
        battle.Weapons.IsPrompt = true;
        while (battle.Turn < 2 || moment == null && !battle.Deck.OfType<BattleCard>().Any(static card => card.LastBlow > 0))
            yield return Wait.Step;
        for (int i = 0; i < (moment ?? HitSteps); i++)
            yield return Wait.Step;
        Freeze(battle);
    }

    /// <summary>Stops the time: what is seen now stays.</summary>
    public static void Freeze(BattleManager battle)
    {
        battle.Clock.Scale = 0;
        battle.enabled = false;
        foreach (var part in battle.Object.All<Component>())
            part.StopRoutines();
    }

    /// <param name="column">The column of the card, as the viewer sees it; null for one that waits to enter.</param>
    /// <param name="more">Values of the card or of its unit, in place of the usual ones.</param>
    /// <returns>The unit of the card.</returns>
    public int AddCard(int side, int? column, WEAPON_TYPE weapon = WEAPON_TYPE.BLASTER_RED, params ReadOnlySpan<(string Key, object? Value)> more)
    {
        int unit = _units.Count;
        _cards.Add(Record([("card_id", unit), ("name", weapon.ToString()), ("type", 1), ("max_hp", 100), ("weapon_type", (int)weapon),
            ("attribute", side + 1), .. more]));
        _units.Add(Record([("card_id", unit), ("init_hp", 100), ("stack", 1), ("uid", side + 1), .. more]));
        _pictures.Add(Weapon.Of(weapon).Has(WeaponTrait.Giant) ? Giant : Pictures[side][column ?? 0]);
        if (column is { } seen)
            _rows[side][OwnColumn(side, seen)] = unit;
        return unit;
    }

    /// <summary>Finds whom a skill touches: the card that has it, an enemy if it weakens, or both.</summary>
    static int[] TargetsOf(EFFECT_TYPE skill, int owner, int other)
    {
        var look = SkillLook.Of(skill);
        if (look.Show is SkillShow.Dictator or SkillShow.Revenge)
            return [owner, other];
        bool weakens = look.Effect.StartsWith("SkillDown", StringComparison.Ordinal) || skill is EFFECT_TYPE.PREDATOR or EFFECT_TYPE.FRIENDLY_FIRE;
        return [weakens ? other : owner];
    }

    static int OwnColumn(int side, int seen) => side == 0 ? seen : DECK_X - 1 - seen;

    public void AddAction(int attacker, int target, ACTION_RESULT result, int life) => _actions.Add(Record(("unid", attacker), ("results", new List<object>
    {
        Record(("tunid", target), ("result", (int)result), ("v", 20), ("rhp", life), ("rstk", Math.Sign(life))),
    })));

    object Script()
    {
        int[] empty = [-1, -1, -1, -1, -1, -1];
        var data = Record(
            ("base", Record(("owner_user_id", 1), ("enemy_user_id", 2), ("owner_user_name", "Sable Vantor"), ("enemy_user_name", "Morgath Line"),
                ("view_battle_strength", 0), ("owner_leader_unit_id", Leader), ("enemy_leader_unit_id", -1),
                ("intervening_grid_num", Distance), ("turn_num", 1), ("bg_img_no", 3), ("skill_info", _skillInfo))),
            ("card", _cards), ("unit", _units), ("deck", _rows.Select(row => new List<object> { row, empty, empty })),
            ("scenario", new List<object> { Record(), Record(("action", _actions), ("skill", _skills), ("entry", _entries)) }));
        return Record(("variable", Record(("callback", "http://localhost/home"), ("data", data))), ("image", Record()));
    }

    static Dictionary<string, object?> Record(params ReadOnlySpan<(string Key, object? Value)> members)
    {
        var record = new Dictionary<string, object?>();
        foreach (var (key, value) in members)
            record[key] = value;
        return record;
    }
}
