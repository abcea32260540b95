namespace Orvo.Quest;

using System.Globalization;
using Orvo.Utils;
using static QuestUtil;

/// <summary>Keeps a snapshot of the running game in the settings, and puts an interrupted game back where it was.</summary>
public sealed class QuestResumePlay(QuestGame game)
{
    public const string
        VersionKey = "v",
        HashKey = "h",
        ResttimeKey = "t",
        AutoKey = "a",
        FastKey = "f",
        ContainerGoldKey = "cg",
        ContainerSilverKey = "cs",
        ContainerBronzeKey = "cb",
        EnemyScenarioKey = "es",
        PlayerLifeKey = "pl",
        PlayerPowerKey = "pp",
        PlayerHandCardKey = "ph",
        EnemyLifeKey = "el",
        EnemyPowerKey = "ep",
        StageCardKey = "sc",
        PlayerDeckSerialsKey = "ds";

    /// <summary>The effect of a stronger card, which a resume brings back.</summary>
    public const string EffectNameUpSkill = "EffectUp";

    /// <summary>The effect of a weaker card, which a resume brings back.</summary>
    public const string EffectNameDownSkill = "EffectDown";

    /// <summary>Seconds of game time between two snapshots.</summary>
    const int SaveInterval = 5;

    OrderedDictionary<string, string> _resumeData = [];
    int _savedAt;

    public enum EnemyScenarioParamater
    {
        Lane,
        Timer,
        Index,
        Num,
    }

    [Bound] public bool Enable { get; set; }

    /// <summary>Whether a snapshot may be applied. Goes off for good when one turns out to be unfit.</summary>
    [Bound] public bool ReflectEnable { get; set; }

    /// <summary>Whether a snapshot counts only if it was made with the same deck.</summary>
    [Bound] public bool SerialValidityEnable { get; set; }

    [Bound] public int Ver { get; set; }

    /// <summary>The format in which a snapshot keeps the cards on the board.</summary>
    [Bound] public int SCVer { get; set; }

    /// <summary>The key of the snapshot's cipher.</summary>
    [Bound] public string Nuuska { get; set; } = "";

    public static void DeleteData() => SystemData.SetQuestResume("{}");

    /// <summary>Saves at every fifth second of the game.</summary>
    public void SaveWhenDue()
    {
        int elapsed = (int)game.Stage.StageElapsedTime;
        if (elapsed < _savedAt + SaveInterval || elapsed % SaveInterval != 0)
            return;
        SaveResumeData();
        _savedAt = elapsed;
    }

    /// <summary>Saves a snapshot. When the cipher fails, the one before stays.</summary>
    public void SaveResumeData()
    {
        if (Enable && Transform(Snapshot(), new Goosefish().E, "e Exception") is { } enciphered)
            SystemData.SetQuestResume(ConvertDictionary2Json(enciphered));
    }

    public void LoadResumeData()
    {
        // The snapshot of another game has another key: there is no point in deciphering it.
        bool isOwn = Enable && Nuuska.Length > 0;
        var stored = isOwn ? ConvertJson2Dictionary(SystemData.GetQuestResume()) : null;
        _resumeData = stored != null && isEnableResumeData(stored) ? Transform(stored, new Goosefish().D, "d Exception") ?? [] : [];
    }

    /// <summary>Brings back clock, switches, containers, lives, costs and the scenario. Hand and board follow when the decks are built.</summary>
    /// <param name="data">A deciphered snapshot; null is the loaded one.</param>
    /// <returns>Whether this is a resumed game.</returns>
    public bool ReflectResumeData(OrderedDictionary<string, string>? data = null)
    {
        ReflectEnable &= CardSerialNumberMatchedDetermine(data);
        if (!Reflect(data, ReflectGame))
            return false;
        _savedAt = (int)game.Stage.StageElapsedTime;
        game.PlayLog.Pool(QuestPlayLog.LogLevel.System, QuestPlayLog.LogIdResumeStart);
        return true;
    }

    public bool ReflectPlayerResumeData(OrderedDictionary<string, string>? data = null) => Reflect(data, (key, value) =>
    {
        if (key.StartsWith(PlayerHandCardKey, StringComparison.Ordinal))
            game.Player.DrawHandsSerialCardInResumePlay(Serial(value) ?? throw new FormatException($"'{value}' is no serial"));
        else if (key.StartsWith(StageCardKey, StringComparison.Ordinal))
            StageCardSnapshot.Restore(value, game.Player);
    });

    public bool ReflectEnemyResumeData(OrderedDictionary<string, string>? data = null) => Reflect(data, (key, value) =>
    {
        if (key.StartsWith(StageCardKey, StringComparison.Ordinal))
            StageCardSnapshot.Restore(value, game.Enemy);
    });

    /// <summary>Whether a snapshot is of this game, and in this version.</summary>
    public bool isEnableResumeData(OrderedDictionary<string, string>? data) =>
        data != null && data.GetValueOrDefault(VersionKey).ParseInt() == Ver && data.GetValueOrDefault(HashKey) == game.Hash;

    /// <summary>Whether a snapshot was made with the player's deck, if that matters.</summary>
    public bool CardSerialNumberMatchedDetermine(OrderedDictionary<string, string>? data = null)
    {
        if (!Enable || !SerialValidityEnable)
            return Enable;
        var serials = (data ?? _resumeData).GetValueOrDefault(PlayerDeckSerialsKey)?.Split(',').Select(Serial).OfType<string>().ToList();
        return serials?.Count == game.Player.CardsNum && serials.TrueForAll(serial => game.Player.GetCardBySerial(serial) != null);
    }

    OrderedDictionary<string, string> Snapshot()
    {
        var player = game.Player;
        var data = new OrderedDictionary<string, string>
        {
            [VersionKey] = Text(Ver),
            [HashKey] = game.Hash,
            [ResttimeKey] = TwoDecimals(game.Stage.Time),
            [AutoKey] = Text(player.UseAutoMode),
            [FastKey] = Text(game.FastForwarding),
            [ContainerGoldKey] = Text(game.Container.PoolGold),
            [ContainerSilverKey] = Text(game.Container.PoolSilver),
            [ContainerBronzeKey] = Text(game.Container.PoolBronze),
        };
        if (game.EnemyScenario.Enable)
            AddAll(EnemyScenarioKey, game.EnemyScenario.LaneScenarioControllerList.Select(static one => $"{one.Lane},{TwoDecimals(one.Timer)},{one.Index}"));
        data[PlayerLifeKey] = TwoDecimals(player.Life);
        data[PlayerPowerKey] = TwoDecimals(player.CurrentCost);
        AddAll(PlayerHandCardKey, player.HandsList.Select(static card => card.CardSerial));
        data[EnemyLifeKey] = TwoDecimals(game.Enemy.Life);
        data[EnemyPowerKey] = TwoDecimals(game.Enemy.CurrentCost);
        AddAll(StageCardKey, game.Stage.GetCardsList()
            .Select(card => SCVer == StageCardSnapshot.Version && !card.IsAfterDamagedCharacter ? StageCardSnapshot.Write(card) : ""));
        data[PlayerDeckSerialsKey] = string.Join(',', player.Cards.Select(static card => card.CardSerial));
        return data;

        void AddAll(string key, IEnumerable<string> values)
        {
            foreach (var (i, value) in values.Index())
                data[key + i.ToString("00", CultureInfo.InvariantCulture)] = value;
        }
    }

    void ReflectGame(string key, string value)
    {
        switch (key)
        {
            case ResttimeKey: game.Stage.Time = Float(value); break;
            case AutoKey: game.Player.UseAutoMode |= value == "1"; break;
            case FastKey: game.FastForwarding |= value == "1" && game.UIManager.UseToggleWhenFastForwarding; break; // no finger holds the button now
            case ContainerGoldKey: ReflectContainer(QuestContainer.Rarity.Gold, value); break;
            case ContainerSilverKey: ReflectContainer(QuestContainer.Rarity.Silver, value); break;
            case ContainerBronzeKey: ReflectContainer(QuestContainer.Rarity.Bronze, value); break;
            case PlayerLifeKey: game.Player.Life = Float(value); break;
            case PlayerPowerKey: game.Player.CurrentCost = Float(value); break;
            case EnemyLifeKey: game.Enemy.Life = Float(value); break;
            case EnemyPowerKey: game.Enemy.CurrentCost = Float(value); break;
            case var _ when key.StartsWith(EnemyScenarioKey, StringComparison.Ordinal): ReflectScenario(value.Split(',')); break;
        }
    }

    void ReflectScenario(string[] fields)
    {
        if (fields.Length != (int)EnemyScenarioParamater.Num)
            return;
        int lane = Int(fields[(int)EnemyScenarioParamater.Lane]), index = Int(fields[(int)EnemyScenarioParamater.Index]);
        game.EnemyScenario.SetProgress(lane, Float(fields[(int)EnemyScenarioParamater.Timer]), index);
    }

    void ReflectContainer(QuestContainer.Rarity rarity, string value) => game.UIManager.SetContainerNum(rarity, game.Container.Set(rarity, Int(value)));

    /// <summary>Applies each value of the snapshot in its order. What was applied before a value that can't be read stays.</summary>
    bool Reflect(OrderedDictionary<string, string>? data, Action<string, string> apply)
    {
        data ??= _resumeData;
        if (!Enable || !ReflectEnable || !isEnableResumeData(data))
            return false;
        try
        {
            foreach (var (key, value) in data)
                apply(key, value);
            return true;
        }
        catch (FormatException e)
        {
            World.Current.Log.Warning($"The snapshot of the lane game is damaged: {e.Message}");
            ReflectEnable = false;
            return false;
        }
    }

    /// <summary>Enciphers or deciphers all values but the four plain ones.</summary>
    /// <returns>Null when the cipher fails on any.</returns>
    OrderedDictionary<string, string>? Transform(OrderedDictionary<string, string> data, Func<string, string, string> cipher, string failure)
    {
        var result = new OrderedDictionary<string, string>();
        foreach (var (key, value) in data)
        {
            result[key] = key is VersionKey or HashKey or AutoKey or FastKey || value.Length == 0 ? value : cipher(value, Nuuska);
            if (result[key].Length > 0 || value.Length == 0)
                continue;
            World.Current.Log.Warning($"The snapshot of the lane game: {failure}");
            return null;
        }

        return result;
    }
}
