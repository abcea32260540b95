namespace Orvo.Tutorial;

/// <summary>The pages of the prologue, as the server remembers them.</summary>
public enum PrologueWebProgress
{
    None = 0,
    Gacha = 8,
    GachaResult = 10,
    QuestClear = 13,
    BattleWin = 15,
    BattleDo = 16,
    UpdateName = 21,
    Invite = 23,
    Finish = 100,
}

/// <summary>The resume value of each page: the story goes on with the step after it.</summary>
public enum PrologueSceneProgress
{
    None = 0,
    Gacha = 6,
    GachaResult = Gacha,
    QuestClear = 15,
    BattleWin = 28,
    BattleDo = BattleWin,
    UpdateName = 30,
    Invite = 37,
    Finish = 40,
}
