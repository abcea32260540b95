namespace Orvo.Battle;

using Orvo.Apps;
using static BattleDefine;

/// <summary>The page that can follow a battle: the opponent, and who has won. What is missing in its text stays as it is.</summary>
public sealed class BattleResult : Component, IOverlay
{
    /// <summary>The banners by the page's own codes: 0 is won.</summary>
    static readonly string[] Banners = ["YouWin", "YouLose", "Draw"];

    static readonly (string Text, string Key)[] Values = [("Lv", "level"), ("Cost", "dmp"), ("Ally", "friend_num"), ("Card", "card_num")];

    /// <summary>A text that the scene gives the page; it has the last word.</summary>
    public string JsonFile = "";

    public Text HeaderText = null!;

    [At("Opponent")]
    public SceneObject OpponentNameTransform = null!;

    [At("Opponent/Parameter")]
    public SceneObject OpponentParameterTransform = null!;

    [At("WinLose")]
    public SceneObject WinLoseTransform = null!;

    [At("NextButton/Text")]
    public Text NextPageButtonText = null!;

    /// <summary>Parts that a page may have. Nothing fills them yet.</summary>
    public Image? OpponentLeaderCard;
    public Text? OpponentDetailButtonText;
    public Dialog? scoreDialog;
    public SceneObject? middleBanner;

    Json paramsDic;

    string IOverlay.Caption => HeaderText.text;

    /// <summary>The battle is over and nothing is asked, so the back key leads on.</summary>
    bool IOverlay.Cancelable => true;

    public static bool isExist(Json dic, string key) => dic.Has(key);

    public void Initialize(string parameter)
    {
        Controller.SetContentArea(spread: true, withAnimation: true);
        if (!Json.TryRead(parameter, out paramsDic) || !paramsDic.IsObject)
        {
            World.Log.Warning("deserialize failure");
            return;
        }

        World.Log.Note("battle", $"{isExist(paramsDic, "side_change_flg")} {isExist(paramsDic, "player")} {isExist(paramsDic, "opponent")}");
        setHeader();
        setPlayer();
        setOpponent();
        setWinLose();
        setFormation();
    }

    /// <summary>Does nothing: the page has no middle banner yet.</summary>
    public void setBanner() { }

    /// <summary>Does nothing: the page has no place for the factions yet.</summary>
    public void setFaction() { }

    void IOverlay.GoBack() => Object.Find<Button>("NextButton")!.Click();

    protected override void OnEnabled() => Controller.ShowPanel(this);

    protected override void OnDisabled() => Controller.HidePanel(this);

    protected override void OnStart()
    {
        if (JsonFile.Length > 0)
            Initialize(JsonFile);
    }

    void setHeader()
    {
        if (Section(paramsDic["multi_language_config"], "multiLanguageDic")["CAPS_BATTLERESULT"].Text is not { } header)
            return;
        World.Log.Note("battle", $"result {header}");
        HeaderText.text = header;
    }

    /// <summary>The page doesn't show the player yet. This only logs whether the text tells of him.</summary>
    void setPlayer() => Section(paramsDic["player"], "player");

    void setOpponent()
    {
        if (Section(paramsDic["opponent"], "opponentDic") is not { Exists: true } opponent)
            return;
        OpponentNameTransform.SetText("Name", opponent["name"].Text ?? "");
        foreach (var (text, key) in Values)
            OpponentParameterTransform.Find<Text>($"{text}/Value")!.text = opponent[key].Text ?? "";
    }

    void setWinLose()
    {
        long outcome = Section(paramsDic["win_lose"], "win_lose").Int ?? -1;
        if (outcome >= 0 && outcome < Banners.Length)
            WinLoseTransform.Find(Banners[outcome])!.IsActive = true;
    }

    /// <summary>The page doesn't show the formation yet. This only logs it.</summary>
    void setFormation()
    {
        if (Section(paramsDic["deck"], "deckDic") is not { Exists: true } deck)
            return;
        var cells = Section(deck["card"], "cardDic");
        for (int y = 0; y < DECK_Y; y++)
        {
            for (int x = 0; x < DECK_X; x++)
            {
                if (cells[y][x]["serial"].Text is not (null or "0"))
                    World.Log.Note("battle", $"deck x:{x} y:{y} {deck["serial"].Text}");
            }
        }
    }

    Json Section(Json section, string name)
    {
        if (!section.Exists)
            World.Log.Note("battle", $"'{name}' is not found.");
        return section;
    }
}
