namespace Orvo.Gallery;

using Orvo.Battle;
using Orvo.Engine;
using static Orvo.Battle.BattleDefine;

/// <summary>Up to six cards on each side, close to the camera. In the only turn all of the viewer's cards do something at once, and time stops at the best moment.</summary>
sealed class SampleDuel
{
    const string Giant = "1101";

    static readonly string[] Pictures = ["1002", "1011", "1016", "1033", "1042", "1068", "1004", "1010", "1025", "1040", "1083", "1089"];

    readonly List<object> _cards = [], _units = [], _actions = [], _skills = [], _skillInfo = [];
    readonly List<string> _pictures = [];
    readonly int[][] _rows = [[-1, -1, -1, -1, -1, -1], [-1, -1, -1, -1, -1, -1]];

    /// <summary>Steps between the two sides: shots are seen only on their way.</summary>
    public int Distance { get; init; }

    /// <summary>Everybody strikes whoever stands opposite; healers help their neighbour.</summary>
    public void AddStrikes(ReadOnlySpan<WEAPON_TYPE> weapons)
    {
        for (int i = 0; i < weapons.Length; i++)
        {
            int column = (DECK_X - weapons.Length) / 2 + i;
            int attacker = AddCard(0, column, weapons[i]), target = AddCard(1, DECK_X - 1 - column, WEAPON_TYPE.BLASTER_RED);
            bool heals = weapons[i].ToString().StartsWith("RECOVER", StringComparison.Ordinal);
            _actions.Add(Record(("unid", attacker), ("results", new List<object>
            {
                Record(("tunid", heals ? 2 * ((i + 1) % weapons.Length) : target), ("result", (int)(heals ? ACTION_RESULT.RECOVER : ACTION_RESULT.DAMAGE)), ("v", 20), ("rhp", 70), ("rstk", 1)),
            })));
        }
    }

    /// <summary>Each skill touches the card that has it.</summary>
    public void AddSkills(ReadOnlySpan<EFFECT_TYPE> skills)
    {
        for (int i = 0; i < skills.Length; i++)
        {
            int unit = AddCard(0, i, WEAPON_TYPE.BLASTER_BLUE);
            AddCard(1, 5 - i, WEAPON_TYPE.BLASTER_RED);
            _skillInfo.Add(Record(("skill_effect_type", (int)skills[i]), ("skill_prob", 50), ("skill_name", skills[i].ToString())));
            _skills.Add(Record(("sklid", i), ("unid", unit), ("skltunidary", new List<object> { unit })));
        }
    }

    /// <summary>As a server would write it.</summary>
    public string ToScript() => Json.Write(Script());

    /// <param name="moment">Steps after the turn has begun.</param>
    public IEnumerator<Wait> Show(Stage stage, int moment)
    {
        var battle = stage.World.Templates.Copy("Scene/Battle").Get<BattleManager>()!;
        battle.paramsJson = ToScript();
        var loader = battle.Object.Add<BattleAssetBundleLoader>();
        for (int i = 0; i < _cards.Count; i++)
            loader.SetTexture(i, World.The<Pictures>()[$"card/chara/{_pictures[i][..^1]}/{_pictures[i]}_m"]);
        while (battle.Turn < 1)
            yield return Wait.Step;
        battle.Weapons.IsPrompt = true;
        while (battle.Turn < 2)
            yield return Wait.Step;
        for (int i = 0; i < moment; i++)
            yield return Wait.Step;
        Freeze(battle);
    }

    /// <summary>Time stops: what is seen now stays.</summary>
    public static void Freeze(BattleManager battle)
    {
        battle.Clock.Scale = 0;
        battle.enabled = false;
        foreach (var part in battle.Object.Components)
            part.StopRoutines();
    }

    int AddCard(int side, int column, WEAPON_TYPE weapon)
    {
        int unit = _units.Count;
        _cards.Add(Record(("card_id", unit), ("name", weapon.ToString()), ("type", 1), ("max_hp", 100), ("weapon_type", (int)weapon), ("attribute", side + 1)));
        _units.Add(Record(("card_id", unit), ("init_hp", 100), ("stack", 1), ("uid", side + 1)));
        _pictures.Add(weapon == WEAPON_TYPE.HUGE_CREATURE ? Giant : Pictures[unit % Pictures.Length]);
        _rows[side][column] = unit;
        return unit;
    }

    object Script()
    {
        int[] empty = [-1, -1, -1, -1, -1, -1];
        var data = Record(
            ("base", Record(("owner_user_id", 1), ("enemy_user_id", 2), ("owner_user_name", ""), ("enemy_user_name", ""), ("view_battle_strength", 0),
                ("intervening_grid_num", Distance), ("turn_num", 1), ("bg_img_no", 3), ("skill_info", _skillInfo))),
            ("card", _cards), ("unit", _units), ("deck", _rows.Select(row => new List<object> { row, empty, empty })),
            ("scenario", new List<object> { Record(), Record(("action", _actions), ("skill", _skills)) }));
        return Record(("variable", Record(("callback", "http://localhost/home"), ("data", data))), ("image", Record()));
    }

    static Dictionary<string, object?> Record(params ReadOnlySpan<(string Key, object? Value)> members)
    {
        var record = new Dictionary<string, object?>();
        foreach (var (key, value) in members)
            record.Add(key, value);
        return record;
    }
}
