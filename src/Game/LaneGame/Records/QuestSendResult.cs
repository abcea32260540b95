namespace Orvo.Quest;

using Orvo.Utils;
using static QuestUtil;

/// <summary>The report of a finished game. It is stored before it is posted, so that one whose page never opened can be sent again.</summary>
public sealed class QuestSendResult(QuestGame game)
{
    public const string
        RESULT_HASH_KEY = "h",
        RESULT_BATTLESTATE_KEY = "bs",
        RESULT_CONTAINER_GOLD_KEY = "cg",
        RESULT_CONTAINER_SILVER_KEY = "cs",
        RESULT_CONTAINER_BRONZE_KEY = "cb",
        RESULT_TIME_KEY = "vr",
        RESULT_LIFE_KEY = "fp",
        RESULT_MAXLIFE_KEY = "pm",
        RESULT_DESTROYCARD_KEY = "dc",
        RESULT_PUTCARD_KEY = "pc";

    public const string RESULT_BATTLESTATE_VAL_WIN = "1";
    public const string RESULT_BATTLESTATE_VAL_DRAW = "2";
    public const string RESULT_BATTLESTATE_VAL_LOSE = "3";

    /// <summary>Letters that stand for the lanes in the field of cards put.</summary>
    static readonly Dictionary<string, string> PutLetters = new() { ["0"] = "A", ["1"] = "B", ["2"] = "C", ["3"] = "D", [QuestStage.VehicleKey] = "V" };

    /// <summary>The fields of the report. Empty until the game has ended.</summary>
    OrderedDictionary<string, string> _resultParam = [];

    /// <summary>Opens the result page with these fields.</summary>
    public Action<OrderedDictionary<string, string>> Post { get; set; } = static _ => { };

    string Outcome => game.BattleState switch
    {
        BattleStateType.Win => RESULT_BATTLESTATE_VAL_WIN,
        BattleStateType.Draw => RESULT_BATTLESTATE_VAL_DRAW,
        _ => RESULT_BATTLESTATE_VAL_LOSE,
    };

    /// <summary>Builds the report, and stores it.</summary>
    public void SetResultParamater()
    {
        var player = game.Player;
        _resultParam = new()
        {
            [RESULT_HASH_KEY] = game.Hash,
            [RESULT_BATTLESTATE_KEY] = Encipher(Outcome),
            [RESULT_CONTAINER_GOLD_KEY] = Encipher(Text(game.Container.PoolGold)),
            [RESULT_CONTAINER_SILVER_KEY] = Encipher(Text(game.Container.PoolSilver)),
            [RESULT_CONTAINER_BRONZE_KEY] = Encipher(Text(game.Container.PoolBronze)),
            [RESULT_TIME_KEY] = Encipher(TwoDecimals(game.Stage.StageElapsedTime)),
            [RESULT_LIFE_KEY] = Encipher(TwoDecimals(Math.Max(player.Life, 0))),
            [RESULT_MAXLIFE_KEY] = Encipher(TwoDecimals(Math.Max(player.DefaultLife, 0))),
            [RESULT_DESTROYCARD_KEY] = Text(player.DestroyCardNum),
        };
        player.GetCheatCheckCardParamator(_resultParam);
        _resultParam[RESULT_PUTCARD_KEY] = string.Concat(
            from put in game.Stage.PutCount where PutLetters.ContainsKey(put.Key) select PutLetters[put.Key] + Text(put.Value));
        SystemData.SetQuestResult(ConvertDictionary2Json(_resultParam));
    }

    /// <summary>The report of the game. Before there is one, it is that of a bare loss.</summary>
    public OrderedDictionary<string, string> GetResultParamater() => _resultParam.Count > 0
        ? _resultParam
        : new() { [RESULT_HASH_KEY] = game.Hash, [RESULT_BATTLESTATE_KEY] = Encipher(RESULT_BATTLESTATE_VAL_LOSE) };

    public void JumpResultPage(OrderedDictionary<string, string> report) => Post(report);

    /// <summary>Posts the stored report again, if it is this very game's. Games without a hash can't be told apart.</summary>
    /// <returns>Whether a report was posted: then the game is over already.</returns>
    public bool ResendResultParamater()
    {
        if (game.Hash.Length == 0 || ConvertJson2Dictionary(SystemData.GetQuestResult()) is not { } stored
            || stored.GetValueOrDefault(RESULT_HASH_KEY) != game.Hash)
            return false;
        JumpResultPage(stored);
        return true;
    }

    string Encipher(string text) => new Goosefish().E(text, game.Hash);
}
