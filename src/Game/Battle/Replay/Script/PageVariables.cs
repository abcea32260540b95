namespace Orvo.Battle;

/// <summary>The variables that a page sends beside the battle: its own words for panels, and where the player goes afterwards.</summary>
public sealed class PageVariables(Json page)
{
    const int MostEventTexts = 9;

    /// <summary>The page that follows the battle.</summary>
    public string Callback { get; } = page["callback"].Text ?? "";

    /// <summary>The prologue goes on after the battle, not a page.</summary>
    public bool IsTutorial { get; } = page.Has("tutorial");

    public string? TutorialStep { get; } = page["tutorial_count"].Text;

    /// <summary>The player who watches. Null is the owner of the script.</summary>
    public long? ViewUserId { get; } = page["view_user_id"].GivenInt64();

    public bool IsSkipHidden { get; } = page["is_invalid_skip"].IsOneOrTrue();

    /// <summary>JSON for the client's own result page. Null: the player leaves at once.</summary>
    public string? ResultPage { get; } = page["result_page"].Exists ? page["result_page"].ToString() : null;

    /// <summary>The music of the fight.</summary>
    public string Music { get; } = page["bgm_battle"].Text ?? "bg_korrindel";

    /// <summary>Title of the panel with the side's strength. Null keeps the one that it has.</summary>
    public string? StrengthTitle { get; } = page["bs_text"].Text;

    public string attributeBonusTitle { get; } = Words(page, "text_faction_1") ?? "陣営ボーナス！";

    public string attributeBonusText { get; } = SecondWords(page, "text_faction_1", "text_faction_2") ?? "自分と同じ陣営に属する全ユニットのATKとDEFにボーナス！";

    public string leaderBonusTitle { get; } = Words(page, "text_leader_1") ?? "リーダーカードボーナス！";

    public string leaderBonusText { get; } = SecondWords(page, "text_leader_1", "text_leader_2") ?? "リーダーカードの存在で全ユニットの士気がアップ！ATKとDEFにボーナス！";

    public string punishWinText { get; } = Words(page, "text_god_win") ?? "対戦相手に\nペナルティ発生！";

    public string punishLoseText { get; } = SecondWords(page, "text_god_win", "text_god_lose") ?? "弱い相手を狙ったので\nペナルティ発生！";

    public string trapWinText { get; } = Words(page, "text_trap_win") ?? "設計図はシールドによって守られた！";

    public string trapLoseText { get; } = SecondWords(page, "text_trap_win", "text_trap_lose") ?? "相手のシールドが発動！\nバトルに負けてしまった。";

    /// <summary>The first two are title and text of the panel of a running event.</summary>
    public string[] textEvent { get; } = EventTexts(page);

    /// <summary>The level of that event; 0 is none.</summary>
    public long eventSpecialEffect { get; } = page["event_special_effect"].GivenInt64() ?? 0;

    /// <summary>Reads the texts of an event. All that come after a missing one are empty.</summary>
    static string[] EventTexts(Json page)
    {
        string[] texts = new string[MostEventTexts];
        Array.Fill(texts, "");
        for (int i = 0; i < texts.Length && Words(page, $"text_event_{i + 1}") is { } words; i++)
            texts[i] = words;
        return texts;
    }

    /// <summary>Reads a text without its line breaks: panels break their lines by themselves.</summary>
    static string? Words(Json page, string key) => page[key].Text?.Replace("\\n", " ", StringComparison.Ordinal);

    /// <summary>Reads the second text of a pair. It counts only beside the first.</summary>
    static string? SecondWords(Json page, string first, string second) => Words(page, first) == null ? null : Words(page, second);
}
