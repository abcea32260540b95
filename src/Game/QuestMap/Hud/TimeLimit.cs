namespace Orvo.Map;

using Orvo.MapBase;
using ChanceTimeType = QuestMapParams.ChanceTimeType;

/// <summary>The countdown. It runs with the clock on the wall, as the server's does; an event's end leaves the map, a chance time just runs out.</summary>
sealed class TimeLimit : MapBase<QuestMapManager>
{
    public SceneObject panel = null!, BossBoostActiveAnim = null!, streak = null!;

    Text _text = null!;
    double _startTime;
    bool _endsMap = true, _isTimeUp;

    /// <summary>The seconds that were shown last; null without a countdown.</summary>
    public int? SecondsLeft { get; private set; }

    public override void Initialize(QuestMapManager manager)
    {
        base.Initialize(manager);
        var state = manager.QuestMapParams;
        var chance = state.IsChanceTime ? state.ChanceTimeTypeData : ChanceTimeType.None;
        if (!Enum.IsDefined(chance))
            World.Log.Warning("ChanceTimeType is invalid.");
        _startTime = Clock.WallTime;
        _endsMap = chance is not (ChanceTimeType.RotB or ChanceTimeType.Battle);
        BossBoostActiveAnim.IsActive = chance == ChanceTimeType.RotB;
        streak.IsActive = chance == ChanceTimeType.Battle;
        panel.IsActive = state.TimeLeft >= 1 && !streak.IsActive;
        _text = (streak.IsActive ? streak : panel).Find<Text>("TimeLimitText")!;
    }

    protected override void OnUpdate()
    {
        if (mapManager != null && !_isTimeUp && Countdown.SecondsLeft(mapManager.QuestMapParams.TimeLeft, Clock.WallTime - _startTime) is { } seconds)
            TimeUpdate(seconds);
    }

    void TimeUpdate(int seconds)
    {
        if (seconds != SecondsLeft)
            _text.Set(Countdown.Format(seconds));
        SecondsLeft = seconds;

        // A running post is waited for: it may carry the last steps, or bring more time.
        _isTimeUp = seconds == 0 && !mapManager.MapParams.IsCommunication;
        if (_isTimeUp && _endsMap)
            mapManager.MapNetworkManager.CallbackTimeUp();
    }
}
