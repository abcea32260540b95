namespace Orvo.Quest;

using Orvo.Core;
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

    static readonly Dictionary<string, string> PutLetters = new() { ["0"] = "A", ["1"] = "B", ["2"] = "C", ["3"] = "D", [QuestStage.VehicleKey] = "V" };

    /// <summary>The fields for the result page; empty until the game has ended, in this run or an earlier one.</summary>
    public OrderedDictionary<string, string> ResultParam { get; private set; } = [];

    /// <summary>Builds the report, and stores it.</summary>
    public void SetResultParamater()
    {
        var player = game.Player;
        ResultParam = new()
        {
            [RESULT_HASH_KEY] = game.Hash,
            [RESULT_BATTLESTATE_KEY] = Encipher(Text((int)game.BattleState)),
            [RESULT_CONTAINER_GOLD_KEY] = Encipher(Text(game.Container.PoolGold)),
            [RESULT_CONTAINER_SILVER_KEY] = Encipher(Text(game.Container.PoolSilver)),
            [RESULT_CONTAINER_BRONZE_KEY] = Encipher(Text(game.Container.PoolBronze)),
            [RESULT_TIME_KEY] = Encipher(TwoDecimals(game.Stage.StageElapsedTime)),
            [RESULT_LIFE_KEY] = Encipher(TwoDecimals(Math.Max(player.Life, 0))),
            [RESULT_MAXLIFE_KEY] = Encipher(TwoDecimals(Math.Max(player.DefaultLife, 0))),
            [RESULT_DESTROYCARD_KEY] = Text(player.DestroyCardNum),
        };
        foreach (var (i, card) in player.Cards.Index())
        {
            ResultParam[$"cid{i}"] = card.CardSerial;
            ResultParam[$"cac{i}"] = Text(card.LogAttackCount);
            ResultParam[$"cax{i}"] = Text(card.LogAttackMax);
        }

        ResultParam[RESULT_PUTCARD_KEY] = string.Concat(
            from put in game.Stage.PutCount where PutLetters.ContainsKey(put.Key) select PutLetters[put.Key] + Text(put.Value));
        SystemData.SetQuestResult(ConvertDictionary2Json(ResultParam));
    }

    /// <summary>Takes up the stored report, if it is this very game's. Games without a hash can't be told apart.</summary>
    /// <returns>Whether there is a report to send again.</returns>
    public bool ResendResultParamater()
    {
        if (game.Hash.Length == 0 || ConvertJson2Dictionary(SystemData.GetQuestResult()) is not { } stored
            || stored.GetValueOrDefault(RESULT_HASH_KEY) != game.Hash)
            return false;
        ResultParam = stored;
        return true;
    }

    string Encipher(string text) => new Goosefish().E(text, game.Hash);
}
