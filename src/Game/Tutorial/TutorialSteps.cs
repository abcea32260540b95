namespace Orvo.Tutorial;

using Orvo.Apps;
using Orvo.Battle;
using Orvo.Network;

/// <summary>One thing that a step does.</summary>
/// <returns>The routine for which the rest of the step waits; null when it is done at once.</returns>
delegate IEnumerator<Wait>? Cue();

/// <summary>The script of the prologue: the table of its steps, and below it the words that the table is written in.</summary>
/// <param name="next">Ends the wait for a button, and performs the next step.</param>
sealed class TutorialSteps(TutorialStage stage, TutorialTexts texts, TutorialCalls calls, StepCounter counter, Action next)
{
    const string ClickSound = "se_sys_menu_entr";

    static readonly Vector2 WideButton = new(130, 30);

    readonly TutorialShows _shows = new(texts, NetworkManagerSecured.Instance.GetBaseServer(isSecure: false));

    public Cue[] Of(int step) => step switch
    {
        // The gate, and the first card
        0 => [Chapter(0), Do(stage.PlayTitleCard), Sound("bg_graventhor"), ShowGuide, Background("TutorialBg01"), Do(() => counter.Count = 1)],
        1 => [Chapter(0)],
        2 => [Chapter(0), Se, HideGuide, Show(stage.SoldiersCenter), Say("2-5"), Background("TutorialBg03")],
        3 => [Chapter(0), Se, Guide(2), Say("2-6")],
        4 => [Chapter(0), Se, HideGuide, Say("2-7"), AsHint],
        5 => [Chapter(0), Se, Lock, Button("txt_draw", y: 0), SayAtOnce("")],
        6 => [Chapter(0), Call("gacha/tutorial/gacha"), PlayFlash(_shows.FirstDraw)],
        7 => [Chapter(0), Lock, Sound("bg_graventhor"), Do(() => stage.AssignCardData(layerflag: false, next)), Report("tutorial/guide/gacha_result")],
        8 => [Se, Chapter(0), Show(stage.BottomObj, stage.LayerObj), Hide(Story.DialogButtonObj), Hide(stage.CardButtons), Do(Story.AlignTopLeft), AsHint, Say("100-1")],
        9 => [Chapter(0), Se, Say("100-2")],

        // The first battle
        10 => [NewChapter(1), Lock, Se, Hide(stage.CardDetailObj), ShowGuide, AsSpeech, Say("10-2"), Button("txt_battle", y: -18, WideButton), ReportCount(10)],
        11 => [Chapter(1), Lock, Do(() => PlayBattle(1))],
        12 => [Chapter(1), Lock, Victory(withAllies: false), ReportCount(12)],

        // Ten cards, and the second battle
        13 =>
        [
            NewChapter(2), Sound("bg_graventhor"), Se, Show(stage.BottomObj, stage.TopObj), Hide(stage.WinBattleObj), Guide(1), Say("12-4"),
            Hide(Soldiers), Hide(Story.DialogButtonObj),
        ],
        14 => [Chapter(2), Se, Say("12-5")],
        15 => [Chapter(2), Sound("bg_riskovel"), Se, Call("tutorial/guide/quest_clear", async: true), HideGuide, Show(Soldiers), Say("14-1")],
        16 => [Sound("bg_riskovel"), Chapter(2), ShowGuide, Say("12-6")],
        17 => [Chapter(2), Se, AsHint, Say("100-3")],
        18 => [Chapter(2), Se, Say("100-4")],
        19 => [Chapter(2), Do(() => Story.MakeRoomFor(texts.Language)), Se, Say("100-5")],
        20 => [Chapter(2), Lock, Se, Button("txt_draw", y: -28, WideButton)],
        21 => [Se, Chapter(2), PlayFlash(_shows.TenCardDraw(Tutorial.ReadTextData("Json/Tutorial/GachaFree10")))],
        22 =>
        [
            Chapter(2), Sound("bg_riskovel"), Preparation(isCovered: true), Show(stage.BottomObj), Hide(Story.DialogButtonObj), AsHint,
            Say("100-6"), ReportCount(22),
        ],
        23 => [Chapter(2), Se, Say("100-7")],
        24 => [Chapter(2), Se, Say("100-8")],
        25 => [Chapter(2), Se, Say("100-9")],
        26 => [Chapter(2), Se, AsSpeech, Guide(2), Say("14-2")],
        27 => [Chapter(2), Lock, Se, Preparation(isCovered: false), Hide(stage.LayerObj), Do(() => stage.StartBattleButton.ReplaceHandlers(StartSecondBattle))],

        // The call sign
        28 => [NewChapter(3), Lock, Victory(withAllies: true)],
        29 =>
        [
            Chapter(3), calls.BattleDo, Call("tutorial/battle_win"), Show(stage.BottomObj, stage.TopObj), Hide(stage.WinBattleObj),
            Sound("bg_aurentide"), ShowGuide, AsSpeech, Say("18-1"),
        ],
        30 => [Chapter(3), Lock, Se, HideGuide, Hide(Story.DialogObj, Story.Dusk), Do(() => stage.InputDialogObj.Ask(next))],
        31 =>
        [
            Chapter(3), Sound("bg_aurentide"), Show(stage.TopObj), Hide(stage.PrepareBattlePanelObj), Guide(1),
            Show(stage.BottomObj, Story.DialogObj, Story.Dusk), Hide(stage.InputDialogObj.Object), AsSpeech, Type(CallSign + texts.Story("21-2")),
        ],
        32 => [Chapter(3), Guide(1), Se, Say("21-3")],

        // The guild, and the farewell
        33 => [NewChapter(4), Se, Say("21-4")],
        34 => [Chapter(4), Se, Say("21-5")],
        35 => [Chapter(4), Se, Say("21-6")],
        36 => [Chapter(4), EndPrologue, Report("ally/invite/autoinvite", "&is_tutorial=1"), Se, HideGuide, AsHint, SayAtOnce(texts.Story("21-7"))],
        37 => [Se, Chapter(4), Say("21-8")],
        38 => [Chapter(4), Sound("bg_aurentide"), Se, ShowGuide, AsSpeech, Say("21-10")],
        39 => [Chapter(4), Lock, Se, Button("txt_next")],
        40 => [Se, Chapter(4), Do(static () => AdManager.TrackComplete(SystemData.GetUserId())), PlayFlash(_shows.Reward)],
        41 => [Chapter(4), Show(stage.PrologueStartObj), EndPrologue, Do(static () => Controller.LoadUrl(NetworkManager.GetUri("tutorial/finish_gacha_list")))],
        _ => [],
    };

    StoryPanel Story => stage.story;

    SceneObject[] Soldiers => [stage.SoldiersLeft, stage.SoldiersCenter, stage.SoldiersRight];

    /// <summary>The player's name. It may have been given on another machine, which this one doesn't know.</summary>
    string CallSign => SystemData.GetPrologueCallSign() is { Length: > 0 } name ? name : texts.Label("commander");

    Cue Se => Sound(ClickSound);

    Cue Lock => Do(() => counter.IsLocked = true);

    Cue ShowGuide => Do(() => Story.Sorvinne.enabled = true);

    Cue HideGuide => Do(() => Story.Sorvinne.enabled = Story.Sorvinne02.enabled = false);

    Cue AsSpeech => Do(() => Story.DialogText.color = StoryPanel.TEXT_COLOR_01);

    Cue AsHint => Do(() => Story.DialogText.color = StoryPanel.TEXT_COLOR_02);

    static Cue EndPrologue => Do(static () => Tutorial.IsPrologue = false);

    static Cue Do(Action action) => () =>
    {
        action();
        return null;
    };

    static Cue Show(params SceneObject[] items) => Do(() => Array.ForEach(items, static item => item.IsActive = true));

    static Cue Hide(params SceneObject[] items) => Do(() => Array.ForEach(items, static item => item.IsActive = false));

    static Cue Sound(string label) => Do(() => Play(label));

    static Cue PlayFlash(string message) => Do(() => CustomSchemeEventHandler.Invoke(message));

    Cue Chapter(int number) => Do(() => stage.HeaderObj.ProgressEpisode(number, flag: false));

    Cue NewChapter(int number) => Do(() => stage.HeaderObj.ProgressEpisode(number, flag: true));

    Cue Guide(int picture) => Do(() => Story.SwitchSorvinne(picture));

    Cue Background(string name) => Do(() => stage.BackGround.sprite = World.The<Pictures>()[Tutorial.RESOURCE_PATH + name]);

    Cue Say(string key) => Type(texts.Story(key));

    Cue Type(string text) => Do(() => Story.DialogTextWriter.SetText(text));

    Cue SayAtOnce(string text) => Do(() => Story.DialogText.text = text);

    Cue Button(string label, float? y = null, Vector2? size = null) => Do(() => Story.ShowButton(texts.Label(label), y, size, Next));

    Cue Preparation(bool isCovered) => Do(() => stage.ShowPreparation(layerflag: isCovered));

    Cue Victory(bool withAllies) => Do(() => stage.ShowVictory(withAllies, Next));

    /// <summary>Calls the server. The step waits for it.</summary>
    Cue Call(string path, bool async = false) => () => calls.AjaxSend(path, "", async);

    /// <summary>Calls the server in the background, while the story goes on.</summary>
    Cue Report(string path, string param = "") => Do(() => stage.StartRoutine(calls.AjaxSend(path, param, async: true)));

    Cue ReportCount(int step) => Report("tutorial/guide/get_count", $"&count={step}");

    static void Play(string label) => BattleUtil.PlaySound(label, BattleUtil.SOUND_TYPE.OTHER);

    void Next()
    {
        Play(ClickSound);
        next();
    }

    void StartSecondBattle()
    {
        Play("se_sys_tap_start_btl");
        PlayBattle(2);
    }

    void PlayBattle(int index) =>
        Controller.LoadScene("Battle", new Dictionary<string, object?> { ["json"] = string.Concat(texts.BattleFiles(index).Select(Tutorial.ReadTextData)) });
}
