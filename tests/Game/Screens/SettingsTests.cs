/*
 * Uses the settings dialog as a player would and checks what is then stored in SystemData, played
 * by AudioManager or kept by the server. Open loads Home, opens the dialog and taps a page's row;
 * Find looks up objects below the dialog's pages. Changes on the push page travel to the server,
 * so OpenPush and Choose end with WaitForServer before anything is read.
 */
namespace Orvo.Game.Tests;

using Ixtrel;
using Ixtrel.Tests;
using Orvo.Apps;
using Orvo.Server;
using Orvo.Settings;

/// <summary>What the player sets counts at once, and is kept.</summary>
public sealed class SettingsTests : IDisposable
{
    const string PushInfo = "api/setting/push_notification/info";

    /// <summary>
    /// Not a shared fixture: these tests store settings, so each case has a game of its own and
    /// disposes of it.
    /// </summary>
    readonly SignedInGame _game = new();

    [Fact]
    public void ThereIsOneDialog()
    {
        Open();
        var first = World.The<SettingManager>();
        SettingManager.Open();
        // Goes past Open and makes a second dialog straight from its template; that one must give
        // way to the first.
        _game.World.Templates.Copy("Prefab/Setting/SettingManager");
        _game.World.Run(2);
        Assert.Same(first, World.The<SettingManager>());
        Assert.Single(_game.World.All<SettingManager>());
    }

    [Fact]
    public void AVolumeIsStoredOnlyWhenItsSliderIsLetGo()
    {
        Open("Sound");
        // Differs from the middle of the slider, so the check can tell whether the press has
        // stored anything.
        SystemData.SetBgmVolume(1);
        var input = World.The<Display>().Desktop.Input;
        var middle = Gallery.Stage.MiddleOf(Find("Sound/Music/Slider"));
        // The events below go straight into the input queue, so the test itself has to wait until
        // the point is no longer guarded.
        _game.RunUntil(() => !World.The<Input>().IsGuarded(middle));
        input.Add(InputEvent.PointerMove(middle));
        input.Add(InputEvent.PointerDown(middle));
        _game.World.Run(2);
        // While the pointer is down the label already follows, but the stored volume is still 1.
        Assert.Equal((1, "50 %"), (SystemData.GetBgmVolume(), Find("Sound/Music/Value").Get<Text>()!.text));

        input.Add(InputEvent.PointerUp(middle));
        _game.World.Run(2);
        // The middle of the slider is a point on the screen, hence the tolerance.
        Assert.Equal(0.5f, SystemData.GetBgmVolume(), 0.01f);
    }

    [Theory]
    [InlineData(false, 0.4f)]
    [InlineData(true, 0)]
    public void TheSoundTestOnlyTriesVolumes(bool isOff, float expected)
    {
        AudioManager.Initialize();
        AudioManager.LoadBinaryTable(TableWriter.Masters(("BGM", 1), ("SE", 1)), 0);
        AudioManager.LoadBinaryTable(TableWriter.Categories(("music", 0, "BGM")), 0);
        SystemData.SetBgmVolume(0.4f);
        // The stored volume stays 0.4 even when the sound is off; only what is heard becomes 0.
        SystemData.SetSoundOff(isOff);
        _game.Show("SoundTest");
        var screen = _game.World.All<IxtrelViewer>().Single();
        screen.masterVolumeSlider.value = 0.1f;
        screen.categoryVolumeSlider.value = 0.1f;
        _game.World.Run(2);
        Assert.Equal((0.1f, 0.1f), (AudioManager.GetMasterVolume("BGM"), AudioManager.GetCategoryVolume("music")));
        _game.Show("Home");
        // Leaving the screen undoes both tries: the master goes back to the stored volume, or to 0
        // with sound off, and the category to 1.
        Assert.Equal((expected, 1), (AudioManager.GetMasterVolume("BGM"), AudioManager.GetCategoryVolume("music")));
    }

    [Fact]
    public void SoundChangesAtOnce()
    {
        Open("Sound");
        var slider = Find("Sound/Music/Slider").Get<Slider>()!;
        // Set without a pointer, so there is no release to wait for and the value is stored at
        // once.
        slider.value = 0.25f;
        Assert.Equal((0.25f, "25 %"), (SystemData.GetBgmVolume(), Find("Sound/Music/Value").Get<Text>()!.text));
        _game.Tap(Find("Sound/Choices/Off"));
        Assert.True(SystemData.GetSoundOff());
        // Off locks the slider but keeps its 0.25, so On can go back to it.
        Assert.Equal((false, 0.25f), (slider.interactable, slider.value));
        _game.Tap(Find("Sound/Choices/On"));
        Assert.Equal((false, true), (SystemData.GetSoundOff(), slider.interactable));
    }

    [Fact]
    public void WhatWasChosenIsShownTheNextTime()
    {
        Open("Graphic");
        _game.Tap(Find("Graphic/Choices/Cpu"));
        // Set directly, since the Graphic page is the one that is open.
        Find("Sound/Choices/Off").Get<Toggle>()!.isOn = true;
        Find("Sound/Effects/Slider").Get<Slider>()!.value = 0.25f;
        Controller.GetTopDialog()!.Dismiss();
        _game.World.Run(30);

        Open("Sound");
        Assert.True(Find("Graphic/Choices/Cpu").Get<Toggle>()!.isOn);
        Assert.True(Find("Sound/Choices/Off").Get<Toggle>()!.isOn);
        Assert.Equal(0.25f, Find("Sound/Effects/Slider").Get<Slider>()!.value);
    }

    [Fact]
    public void AnotherLanguageBeginsAtTheTitle()
    {
        Open("Language");
        _game.Tap(Find("Language/Choices/German"));
        _game.RunUntil(() => _game.World.Scenes.Current == "Opening");
        Assert.Equal("de", SystemData.GetLanguage());
        // The dialog can be found at the title too, now with German texts.
        Assert.Equal("Ton", Find("Sound/Title").Get<Text>()!.text);
        // The row for push settings goes out of sight there, though perhaps not at once.
        _game.RunUntil(() => !Find("Main/Rows/Push").IsOn);
    }

    [Fact]
    public void TheServerKeepsTheHours()
    {
        OpenPush();
        Choose("Start", 22);
        Choose("End", 6);
        // The end hour is included to its last minute, so choosing 6 reads 6:59 while 22 as start
        // reads 22:00.
        Assert.Equal(("22:00", "6:59"), (Time("Start"), Time("End")));
        // Asked of the server directly, so a value held only by the dialog would not pass.
        string kept = _game.Ask(PushInfo);
        Assert.Contains("\"time_start\":22", kept);
        Assert.Contains("\"time_end\":6", kept);
        _game.Tap(Find("Push/Choices/Off"));
        WaitForServer();
        Assert.Contains("\"enable\":false", _game.Ask(PushInfo));
        Assert.False(Find("Push/Window/Start").Get<Button>()!.interactable);
    }

    [Fact]
    public void TheHourThatHoldsIsMarkedAndMayStay()
    {
        OpenPush();
        string before = Time("Start");
        _game.Tap(Find("Push/Window/Start"));
        _game.World.Run(30);
        var hours = Controller.GetTopDialog()!.Object;
        // Assert.Single also makes sure that no second hour is marked.
        Assert.Equal(before, Assert.Single(hours.Find("Scroll/Content")!.Children, static hour => hour.Name == "Chosen").Find<Text>()!.text);
        _game.Tap(hours.Find("Cancel")!);
        _game.World.Run(30);
        // Cancel closes only the list of hours; the settings are on top again.
        Assert.Equal((before, true), (Time("Start"), Controller.GetTopDialog() is { Caption: "Settings" }));
    }

    [Theory]
    [InlineData("""{"result":false}""", "Could not reach the server.")]
    [InlineData("""{"result":1}""", "Could not reach the server.")]
    [InlineData("no", "Could not reach the server.")]
    [InlineData(null, "The server did not answer in time.")]
    public void AFailureLeadsOffThePage(string? reply, string detail)
    {
        OpenPush();
        // Forced after the page has loaded, so that it is the change that fails and not the
        // opening. Silent means no answer at all, which ends in a timeout with its own text.
        _game.Server.Force("setting/update", reply == null ? new ForcedReply { Silent = true } : ForcedReply.Of(reply));
        _game.Tap(Find("Push/Choices/Off"));
        _game.RunUntil(static () => Controller.GetTopDialog() is AlertDialog);
        var alert = (AlertDialog)Controller.GetTopDialog()!;
        Assert.Equal(detail, alert.Detail);
        // Runs the button's action itself, and the player must then be back on the main page.
        alert.PositiveButtonSettings.OnClick!();
        Assert.True(Find("Main").IsOn);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A wrong path gives null despite the "!", and the test fails where the result is used.
    /// </summary>
    static SceneObject Find(string path) => World.The<SettingManager>().Object.Find($"Pages/{path}")!;

    static string Time(string row) => Find($"Push/Window/{row}/Text").Get<Text>()!.text;

    void Open(string? page = null)
    {
        _game.Show("Home");
        SettingManager.Open();
        _game.World.Run(30);
        if (page != null)
            _game.Tap(Find($"Main/Rows/{page}"));
    }

    void OpenPush()
    {
        Open("Push");
        WaitForServer();
    }

    void Choose(string row, int hour)
    {
        _game.Tap(Find($"Push/Window/{row}"));
        _game.World.Run(30);
        // The hour serves as index among the children, so the list must have one entry per hour,
        // beginning with 0.
        _game.Tap(Controller.GetTopDialog()!.Object.Find("Scroll/Content")!.Children[hour]);
        _game.World.Run(30);
        WaitForServer();
    }

    /// <summary>
    /// The On choice is in sight once the page shows its values, and a spinner on top means a
    /// request is still under way.
    /// </summary>
    void WaitForServer() => _game.RunUntil(static () => Find("Push/Choices/On").IsOn && Controller.GetTopDialog() is not SpinnerDialog);
}
