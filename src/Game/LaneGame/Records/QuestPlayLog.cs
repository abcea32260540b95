namespace Orvo.Quest;

using System.Text;

/// <summary>Tells the server what happens, as small JSON records. They are pooled, so that a game makes a request every few seconds.</summary>
public sealed class QuestPlayLog(QuestStage stage)
{
    public const string API = "api/quest/line/log";

    public const string
        LogIdStart = "gs",
        LogIdResumeStart = "gr",
        LogIdEnd = "ge",
        LogIdRetire = "rt",
        LogIdLife = "lm",
        LogIdEnemyLife = "le",
        LogIdContainer = "ct",
        LogIdPut = "cp",
        LogIdMyDestory = "cdm",
        LogIdEnemyDestory = "cde",
        LogIdCrossing = "cx";

    /// <summary>About how much longer records get when a form encodes them.</summary>
    public const float URLEncodePower = 2;

    readonly StringBuilder _pool = new();
    float _timer;

    public enum LogLevel
    {
        Level0,
        Level1,
        Level2,
        Level3,
        Level4,
        Level5,
        System = Level0,
        Life = Level1,
        Reward = Level2,
        Put = Level3,
        Card = Level4,

        /// <summary>Beyond what older servers ask for.</summary>
        Crossing = Level5,
    }

    /// <summary>Takes records to the server, and calls back when that has ended in whatever way.</summary>
    public Action<string, Action> Send { get; set; } = static (_, ended) => ended();

    [Bound] public bool Enable { get; set; } = true;

    /// <summary>The highest <see cref="LogLevel"/> that is kept.</summary>
    [Bound] public int Level { get; set; } = 3;

    /// <summary>The most characters of a request.</summary>
    [Bound] public int Length { get; set; } = 2048;

    /// <summary>Seconds of game time between two requests; with 0 only a full pool is sent.</summary>
    [Bound] public int Span { get; set; } = 5;

    /// <summary>The last request of the game has ended, whatever became of it.</summary>
    public bool EndFinishSend { get; private set; }

    public void Pool(LogLevel level, string id, params ReadOnlySpan<(string Key, string Value)> pairs)
    {
        if (Record(level, id, pairs) is not { } text)
            return;
        if ((_pool.Length + text.Length) * URLEncodePower > Length)
            SendPoolingLog();
        _pool.Append(text);
    }

    /// <summary>Sends one record by itself, ahead of the pool.</summary>
    public void Immidiate(LogLevel level, string id, params ReadOnlySpan<(string Key, string Value)> pairs)
    {
        if (Record(level, id, pairs) is { } text)
            Send(text, static () => { });
    }

    public void ClearPoolingLog() => _pool.Clear();

    public void SendPoolingLog() => Flush(static () => { });

    public void FinishSendPoolingLog() => Flush(() => EndFinishSend = true);

    internal void Update(float delta)
    {
        if (Span <= 0)
            return;
        _timer += delta;
        if (_timer < Span)
            return;
        SendPoolingLog();
        _timer = 0;
    }

    /// <returns>The record as JSON. Null when the server doesn't want to hear of it.</returns>
    string? Record(LogLevel level, string id, ReadOnlySpan<(string Key, string Value)> pairs)
    {
        if (!Enable || (int)level > Level)
            return null;
        var record = new OrderedDictionary<string, string> { ["t"] = QuestUtil.OneDecimal(stage.StageElapsedTime), ["i"] = id };
        foreach (var (key, value) in pairs)
            record[key] = value;
        return QuestUtil.ConvertDictionary2Json(record);
    }

    void Flush(Action ended)
    {
        string records = _pool.ToString();
        ClearPoolingLog();
        if (Enable && records.Length > 0)
            Send(records, ended);
        else
            ended();
    }
}
