namespace Orvo.Battle;

/// <summary>The words of panels. The page may bring its own.</summary>
public partial class BattleManager
{
    const int MostEventTexts = 9;

    string attributeBonusTitle = "陣営ボーナス！", attributeBonusText = "自分と同じ陣営に属する全ユニットのATKとDEFにボーナス！";
    string leaderBonusTitle = "リーダーカードボーナス！", leaderBonusText = "リーダーカードの存在で全ユニットの士気がアップ！ATKとDEFにボーナス！";
    string punishWinText = "対戦相手に\nペナルティ発生！", punishLoseText = "弱い相手を狙ったので\nペナルティ発生！";
    string trapWinText = "設計図はシールドによって守られた！", trapLoseText = "相手のシールドが発動！\nバトルに負けてしまった。";

    /// <summary>The first two are title and text of the panel of a running event.</summary>
    readonly string?[] textEvent = new string?[MostEventTexts];

    /// <summary>The level of that event; 0 is none.</summary>
    long eventSpecialEffect;

    void ReadTexts()
    {
        ReadPair("text_faction_1", ref attributeBonusTitle, "text_faction_2", ref attributeBonusText);
        ReadPair("text_leader_1", ref leaderBonusTitle, "text_leader_2", ref leaderBonusText);
        ReadPair("text_god_win", ref punishWinText, "text_god_lose", ref punishLoseText);
        ReadPair("text_trap_win", ref trapWinText, "text_trap_lose", ref trapLoseText);
        for (int i = 0; i < MostEventTexts && ReadText($"text_event_{i + 1}") is { } text; i++)
            textEvent[i] = text;
        eventSpecialEffect = variableDic["event_special_effect"].GivenInt64() ?? 0;
    }

    void ReadPair(string firstKey, ref string first, string secondKey, ref string second)
    {
        if (ReadText(firstKey) is { } text)
            (first, second) = (text, ReadText(secondKey) ?? second);
    }

    /// <summary>Panels break their lines by themselves.</summary>
    string? ReadText(string key) => variableDic[key].Text?.Replace("\\n", " ", StringComparison.Ordinal);

    bool CheckKey(string key) => variableDic[key].Exists;

    /// <summary>Whether a switch of the page is on.</summary>
    bool GetKey(string key) => CheckKey(key) && variableDic[key].IsOn();
}
