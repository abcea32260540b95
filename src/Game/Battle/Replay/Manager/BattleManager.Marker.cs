namespace Orvo.Battle;

using Orvo.Core;
using Orvo.Engine;

/// <summary>A battle that ends the program leaves a mark: the next start can tell. One that was only left in the background leaves none.</summary>
public partial class BattleManager
{
    const string Loading = "BattleStanby", Playing = "BattleStart";

    void SetMarker()
    {
        LogManager.AddLog(LogManager.LogType.Crash, Loading);
        World.The<Application>().Paused += RemoveMarkers;
    }

    void RemoveMarkers()
    {
        World.The<Application>().Paused -= RemoveMarkers;
        LogManager.RemoveLog(LogManager.LogType.Crash, Playing);
        LogManager.RemoveLog(LogManager.LogType.Crash, Loading);
    }
}
