namespace Orvo.Quest;

using static QuestUtil;

/// <summary>A card on the board as one line of a snapshot. The units of a stack are not part of it.</summary>
static class StageCardSnapshot
{
    public const int Version = 1;

    /// <summary>Fields with which every version begins.</summary>
    public enum StageCardParamaterHeader
    {
        Ver,
    }

    public enum StageCardParamaterVer1
    {
        Ver,
        Line,
        Row,
        Serial,
        IsPlayer,
        Life,
        Atk,
        Def,
        Wait,
        UpSkill,
        DownSkill,
        TurnTime,
        Num,
    }

    public static string Write(QuestCard card) => string.Join(',',
        Text(Version), Text(card.Cell.Line), Text(card.Cell.Row), card.CardSerial, Text(card.IsPlayer),
        TwoDecimals(card.Life), TwoDecimals(card.UnitAtk), TwoDecimals(card.Def), Text(card.AtkWaitCounter),
        Text(Wears(card, CardEffect.Up)), Text(Wears(card, CardEffect.Down)), TwoDecimals(card.TurnElapsedTime));

    /// <summary>Puts the card back, if it is one of this side and its cell is on the board.</summary>
    /// <exception cref="FormatException">A field can't be read.</exception>
    public static void Restore(string value, QuestCharacter side)
    {
        string[] fields = value.Split(',');
        if (value.Length == 0 || Int(fields[(int)StageCardParamaterHeader.Ver]) != Version || fields.Length != (int)StageCardParamaterVer1.Num
            || IsSet(StageCardParamaterVer1.IsPlayer) != side is QuestPlayer)
            return;
        int line = Int(Field(StageCardParamaterVer1.Line)), row = Int(Field(StageCardParamaterVer1.Row));
        if (side.SetStageSerialCardInResumePlay(Field(StageCardParamaterVer1.Serial), line, row) is not { } card)
            return;
        card.Life = Float(Field(StageCardParamaterVer1.Life));
        card.Atk = Float(Field(StageCardParamaterVer1.Atk));
        card.Def = Float(Field(StageCardParamaterVer1.Def));
        card.AtkWaitCounter = Int(Field(StageCardParamaterVer1.Wait));
        card.TurnElapsedTime = Float(Field(StageCardParamaterVer1.TurnTime));
        card.View?.PlayCardAnimation(CardAnimation.Idle);
        if (IsSet(StageCardParamaterVer1.UpSkill))
            card.View?.PlayEffectCardAnimation(CardEffect.Up);
        if (IsSet(StageCardParamaterVer1.DownSkill))
            card.View?.PlayEffectCardAnimation(CardEffect.Down);

        string Field(StageCardParamaterVer1 position) => fields[(int)position];

        bool IsSet(StageCardParamaterVer1 position) => Int(Field(position)) == 1;
    }

    static bool Wears(QuestCard card, string effect) => card.View?.IsPlayingEffectCardAnimationOf(effect) ?? false;
}
