/*
 * Plays the start of the game on a headless host, from the first notice to the first page, by
 * pressing buttons by name and letting the world run until a condition holds. Each test has its
 * own host and data folder, made in the constructor and removed in Dispose. A second start is
 * Renew followed by Begin on the same folder, which is how the tests see what was kept. Press
 * waits for its button before clicking, so a list of presses also states the order in which the
 * screens must come.
 */
namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using Ixtrel;
using Orvo.Host;
using Orvo.Server;
using Orvo.Settings;

/// <summary>The road from an empty folder to the first page, on the real server.</summary>
public sealed class StartRoadTests : IDisposable
{
    readonly TempFolder _folder = new();
    readonly GameHost _host;

    public StartRoadTests()
    {
        // The fixed seed and language make runs comparable; one test relies on English being the
        // language before it switches to German. All that is stored goes to the temporary folder.
        _host = new GameHost(Options.Parse(["--headless", "--fast", "--skip-prologue", "--seed", "1", "--lang", "en", "--data", _folder.Path]));
        Begin();
    }

    [Fact]
    public void ANewPlayerGetsAnAccountAndFindsItAgain()
    {
        var desktop = World.The<Display>().Desktop;
        Press("ButtonPositive"); // the notice
        Until(() => desktop.IsKeptAwake); // nobody presses anything while bundles come
        Press("Next"); // all bundles are there
        Assert.False(desktop.IsKeptAwake);
        Press("New");
        WaitForPage();
        string id = SystemData.GetUserId();
        Assert.Equal(9, id.Length);

        // The second start finds the account in the data folder, so "Start" is pressed in place of
        // "New", and neither the notice nor the bundle question is answered again.
        _host.Renew();
        Begin();
        Press("Start");
        WaitForPage();
        Assert.Equal(id, SystemData.GetUserId());
        Assert.DoesNotContain(_host.World.Log.Entries, static entry => entry.Kind is "error" or "warning");
    }

    /// <summary>Only the inbox keeps its mark: the gifts in it have not been taken.</summary>
    [Fact]
    public void WhatWasLookedAtIsNotNewAfterANewStartAndAllIsInTheChosenLanguage()
    {
        Press("ButtonPositive");
        Press("Next");
        Press("New");
        ShowHome();
        LookAt("Inbox");
        LookAt("Offers");
        LookAt("playerUpdate");
        Choose("Admin");
        LookAt("admin");
        // Collected while the game is still in English, from the home screen and from one page of
        // the server, because the two get their words in different ways.
        string[] english = [.. Sentences(), .. SentencesOfPage()];
        SettingManager.Open();
        Press("Language");
        Choose("German");
        // The choice of a language leads back to the opening scene. Renewing before that would cut
        // the change short.
        Until(static () => Controller.SceneName == "Opening");

        _host.Renew();
        Begin();
        Press("Start");
        ShowHome();
        // A mark counts only while its text is running. "adge" leaves out the first letter, so
        // that names with "badge" and with "Badge" are both found.
        var marks = _host.World.All<Text>().Where(static text => text.IsRunning).Select(static text => text.Object.Parent!)
            .Where(static mark => mark.Path.StartsWith("Home/", StringComparison.Ordinal) && (mark.Name == "New" || mark.Name.Contains("adge")));
        Assert.Equal(["badgeInbox"], marks.Select(static mark => mark.Name));
        Assert.Empty(Sentences().Concat(SentencesOfPage()).Intersect(english));

        // Opens a place, gives it 30 steps, closes it with Escape and waits for home, so the next
        // press starts from a quiet screen.
        void LookAt(string button)
        {
            Press(button);
            _host.World.Run(30);
            World.The<Display>().Desktop.Input.Press(Key.Escape);
            ShowHome();
        }

        void Choose(string toggle) => _host.World.All<Toggle>().Last(item => item.Object.Name == toggle).isOn = true;

        void ShowHome()
        {
            // The scene's name alone is not enough: home must also be idle, and gets 60 more steps
            // before anything is read or pressed.
            Until(static () => Controller.SceneName == "Home" && Controller.ProcessingState == Apps.Dialog.StateType.Idle);
            _host.World.Run(60);
        }

        IEnumerable<string> SentencesOfPage()
        {
            Controller.LoadUrl(NetworkManager.GetUri("quest/top"));
            Until(static () => Controller.PageElements.Any());
            return Controller.PageElements.Select(static element => element.Text).Where(IsSentence);
        }

        IEnumerable<string> Sentences() => _host.World.All<Text>().Where(static text => text.IsRunning).Select(static text => text.text).Where(IsSentence);

        // Names and short words may be the same.
        static bool IsSentence(string text) => text.Split(' ').Count(static word => word.Length > 1 && word.All(char.IsLetter)) > 1;
    }

    [Fact]
    public void AnAccountIsTakenOverAfterAllThatCanGoWrong()
    {
        // A forced reply serves one request: the second try gets through without anything being
        // taken back. The same holds for both transfer failures below.
        _host.Server!.Force("api/init/check_unity", new ForcedReply { Broken = true });
        Press("ButtonPositive");
        Press("ButtonPositive"); // tries again
        Press("Next");

        _host.Server.Force("api/trans/transitionData", new ForcedReply { Silent = true });
        Transfer();
        Press("ButtonPositive"); // the server did not answer
        _host.Server.Force("api/trans/transitionData", new ForcedReply { Code = 900 });
        Transfer();
        Press("Back"); // maintenance
        Transfer();
        WaitForPage();
        // The number that Transfer typed is now the player's id, so the account was taken over and
        // no new one was made.
        Assert.Equal("123456789", SystemData.GetUserId());

        _host.Renew();
        Begin();
        // Has to stand between Begin and the press of "Start", which sends the request.
        _host.Server!.Force("api/login/authorize", ForcedReply.Of("""{"code":100}"""));
        Press("Start");
        Press("ButtonPositive"); // nobody knows the account
        Until(() => Controller.GetTopDialog()?.Title == "Transfer account"); // so another one is asked for
    }

    [Theory]
    [InlineData(200, "")]
    [InlineData(404, "Not Found")]
    [InlineData(500, null)]
    public void AFirstPageThatFailsEndsInTheErrorDialog(int status, string? body)
    {
        // An empty text becomes an empty body, while null stays null and sets no body at all. The
        // cast to byte is enough for the plain letters used here.
        _host.Server!.Force("content_viewer/initialize", new ForcedReply { Status = status, Body = body?.Select(static sign => (byte)sign).ToArray() });
        Press("ButtonPositive");
        Press("Next");
        Press("New");
        Until(static () => Controller.IsErrorOccurred);
        Press("ButtonPositive");
        // The account was already made when the page failed, so the way on is "Start" and not a
        // second "New".
        Press("Start");
        WaitForPage();
    }

    [Fact]
    public void AFileInPlaceOfTheCacheFolderStopsNothing()
    {
        string cache = AssetBundles.AssetBundleManager.CachePath;
        _host.Renew();
        // Done between Renew and Begin, so that the new start meets the file. Delete throws if the
        // first start has not made the folder, so the test can't pass without one.
        Directory.Delete(cache, recursive: true);
        File.WriteAllText(cache, "no folder");
        Begin();
        Press("ButtonPositive");
        Press("Next");
        Press("New");
        WaitForPage();
    }

    [Fact]
    public void WhateverTakesTheSoundAwayTakesAllOfItAndGivesAllBack()
    {
        Assert.SkipUnless(Directory.Exists(ProgramFolders.Sound), "./test and ./play make the sounds");
        Press("ButtonPositive");
        Press("Next");
        Until(static () => Controller.SceneName == "Opening" && AudioHelper.CanUseAudioModule);
        SettingManager.Open();
        _host.World.Run(2);
        var settings = World.The<SettingManager>().sound;
        var window = World.The<Application>();
        // Takes one label for each sound category, five in all, so that every volume setting is
        // tried with a sound of its own.
        string[] kinds = [.. AudioManager.GetLabelNameList()!.DistinctBy(AudioManager.GetCategoryNameSettingOfLabel)];
        string music = kinds.Single(static kind => AudioManager.GetCategoryNameSettingOfLabel(kind) == "music");
        Assert.Equal(5, kinds.Length);

        (string Way, Action Take, Action Give)[] ways =
        [
            ("sound off", TurnOff, TurnOn), ("both sliders at 0", () => SetVolumes(0), () => SetVolumes(0.8f)), ("window hidden", window.Pause, window.Resume),
            ("window hidden and back while sound is off", () =>
            {
                // Coming back to the window must not undo the player's own choice: only TurnOn may
                // end this silence.
                TurnOff();
                window.Pause();
                window.Resume();
            }, TurnOn),
        ];
        Assert.All(ways, way =>
        {
            // Shows that there is something to take away, and leaves the music playing for the
            // check after Give.
            Assert.NotEqual(0, LoudnessOf(music));
            way.Take();
            Listen(); // it may fade
            if (!window.IsPaused)
                Array.ForEach(kinds, static kind => AudioManager.Play(kind, 0));
            Assert.Equal(0, Listen());
            way.Give();
            Listen();
            Assert.NotEqual(0, Listen()); // the music has gone on
            Assert.All(kinds, kind => Assert.NotEqual(0, LoudnessOf(kind)));
        });

        // Each slider rules its own part: at 0 the first silences the music alone, the second all
        // but the music.
        settings.bgm.slider.value = 0;
        Listen();
        Assert.Equal([music], kinds.Where(kind => LoudnessOf(kind) == 0).ToList());
        SetVolumes(0.8f);
        settings.sfx.slider.value = 0;
        Listen();
        Assert.Equal([music], kinds.Where(kind => LoudnessOf(kind) > 0).ToList());

        _host.Renew();
        Begin();
        Until(static () => Controller.SceneName == "Opening" && AudioHelper.CanUseAudioModule);
        // The effects slider was left at 0 before the restart, so hearing only the music proves
        // that the volumes were stored.
        Assert.Equal([music], kinds.Where(kind => LoudnessOf(kind) > 0).ToList());

        void TurnOff() => settings.toggleOff.isOn = true;

        void TurnOn() => settings.toggleOn.isOn = true;

        // Stops everything first, so that what is heard comes from this label and not from an
        // earlier one.
        float LoudnessOf(string label)
        {
            AudioManager.StopAll(0);
            _host.World.Run(3); // the rest of it is on its way already
            AudioManager.Play(label, 0);
            return Listen();
        }

        // The loudest of half a second.
        float Listen()
        {
            // Keeps the highest absolute sample, so 0.1 and -0.4 give 0.4, and 0 means that every
            // sample was exactly 0. While the window is hidden the mixer is advanced by itself,
            // without the world.
            var mixer = World.The<Mixer>();
            float loudest = 0;
            mixer.Heard = samples => loudest = Math.Max(loudest, samples.ToArray().Max(MathF.Abs));
            if (window.IsPaused)
                mixer.Advance(0.5);
            else
                _host.World.RunSeconds(0.5);
            mixer.Heard = null;
            return loudest;
        }

        void SetVolumes(float volume)
        {
            settings.bgm.slider.value = volume;
            settings.sfx.slider.value = volume;
        }
    }

    [Fact]
    public void ANoticeThatIsStillOpenIsNotShownTwice()
    {
        // The scene is loaded again only once the notice is up; otherwise there would be nothing
        // to double.
        Until(static () => Controller.GetTopDialog() != null);
        Controller.LoadScene("Opening");
        _host.World.Run(30);
        Assert.Single(Controller.Dialogs.OfType<Apps.AlertDialog>());
    }

    public void Dispose()
    {
        // The host goes first, since its data lies in the folder that is deleted next.
        _host.Dispose();
        _folder.Dispose();
    }

    void Begin()
    {
        // Set before the host begins, and again at each new start.
        _host.World.JobTimeout = TestGame.Timeout;
        _host.Begin();
    }

    void Transfer()
    {
        Press("Continue");
        // Fills whatever fields are running: the password field gets the password, any other the
        // account number.
        foreach (var field in _host.World.All<InputField>().Where(static field => field.IsRunning))
            field.text = field.password ? "nine_nights" : "123456789";
        Press("Submit");
    }

    void Press(string button)
    {
        Button? found = null;
        // The search stores its find in a local from within the condition, so the button clicked
        // is the one that ended the wait. No button in time fails the test here.
        Until(() => (found = _host.World.All<Button>().FirstOrDefault(item => item.IsRunning && item.Object.Name == button)) != null);
        found!.Click();
        _host.World.Run(30); // dialogs take their time to go
    }

    /// <summary>The first page may lead on to the home screen.</summary>
    void WaitForPage() => Until(static () => NetworkManager.SessionID.Length > 0 && Controller.ProcessingState == Apps.Dialog.StateType.Idle
        && (Controller.Content == Controller.ContentType.Web || Controller.SceneName == "Home"));

    /// <summary>
    /// The compiler hands over the source text of the condition, which names what was being waited
    /// for.
    /// </summary>
    void Until(Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string? condition = null) => _host.World.RunUntil(isThere, 90, condition);
}
