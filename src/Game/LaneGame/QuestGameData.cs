namespace Orvo.Quest;

/// <summary>The address from which the lane game gets its set-up, and how many steps a second it takes.</summary>
public sealed class QuestGameData : QuestDataBase
{
    public int targetFps = 30;

    public QuestGameData() => api = "api/quest/line/load_deck";

    public int TargetFps => targetFps;
}
