namespace Orvo.Quest;

/// <summary>Where the lane game gets its set-up, and how many steps a second it takes.</summary>
public sealed class QuestGameData
{
    public string api = "api/quest/line/load_deck";
    public int targetFps = 30;
}
