namespace Orvo.Quest;

/// <summary>The address from which a game gets its set-up. The path is also the name of the request.</summary>
public class QuestDataBase
{
    public string api = "";

    public string Api => api;
}
