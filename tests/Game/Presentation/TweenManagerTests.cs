/*
 * Checks how TweenManager loads a presentation, hands out its variables and textures, and fails.
 * The tests share one signed-in game, and most start a show through the Play helper, which returns
 * once the manager is in its Processing state. Server replies are forced where a test needs a
 * slow, silent or unusable answer, and failures are read from the log and from Controller's error
 * flag.
 */
namespace Orvo.Game.Tests;

using Orvo.AssetBundles;
using Orvo.Presentation;
using Orvo.Server;
using static Shows;

public sealed class TweenManagerTests : IClassFixture<SignedInGame>
{
    readonly SignedInGame _game;

    public TweenManagerTests(SignedInGame game)
    {
        _game = game;
        game.Begin();
        // The game outlives a single test, and some end with the flag set; left alone, it would
        // satisfy the next wait for an error at once.
        Controller.IsErrorOccurred = false;
    }

    /// <summary>
    /// The text is kept as written, blanks included, and the other readings are parsed from it.
    /// 4294967296 is 2^32, too large for an int, so it reads as 0 but is still a valid float and
    /// true.
    /// </summary>
    [Theory]
    [InlineData("\"1\"", "1", 1, 1f, true)]
    [InlineData("\" -3 \"", " -3 ", -3, -3f, true)]
    [InlineData("0.5", "0.5", 0, 0.5f, true)]
    [InlineData("\"0.0\"", "0.0", 0, 0f, false)]
    [InlineData("true", "True", 0, 0f, true)]
    [InlineData("\" true \"", " true ", 0, 0f, true)]
    [InlineData("\"yes\"", "yes", 0, 0f, false)]
    [InlineData("4294967296", "4294967296", 0, 4294967296f, true)]
    [InlineData("null", null, 0, 0f, false)]
    public void VariablesAreReadThroughTheirText(string json, string? text, int whole, float number, bool flag)
    {
        _game.Play($$"""{"v":{{json}}}""");

        Assert.Equal((text, whole, number, flag), (Manager.GetString("v", false), Manager.GetInt("v"), Manager.GetFloat("v"), Manager.GetBool("v")));
    }

    [Fact]
    public void WithoutATableOfVariablesNothingIsStored()
    {
        // An array and a number stand where objects belong; the show must start all the same, and
        // the later SetInt has nowhere to write.
        _game.Play(variables: "[1]", images: "7");

        Manager.SetInt("v", 4);

        Assert.Equal((0, ""), (Manager.GetInt("v"), Manager.GetString("v", true)));
    }

    [Fact]
    public void APathIsFetchedOnceAndWhatIsMissingIsWhite()
    {
        var log = _game.Listen();
        var server = _game.Server.Address;

        // The bundle is named by its full address in capitals, which must lead to the same
        // presentation as the short path.
        _game.Play(bundle: AssetBundleManager.BaseUrl + Draw.ToUpperInvariant(), images: $$"""
            {"a":"{{server}}img/mark/new.png","b":"{{server}}img/mark/new.png","gone":"{{server}}nothing.png","null":null,"odd":"::",
             "moving":"{{server}}img/support/night_trader.png"}
            """);

        var white = Manager.GetTexture("never named", true);
        Assert.Single(log.Of("request"), static request => request.EndsWith("mark/new.png", StringComparison.Ordinal));
        Assert.NotSame(white, Manager.GetTexture("a", true));
        Assert.Same(Manager.GetTexture("a", false), Manager.GetTexture("b", false));
        Assert.All(["gone", "null", "odd"], linkage => Assert.Same(white, Manager.GetTexture(linkage, false)));
        // An animated card is no plain texture: this overload gives null for it, while the one
        // with the out parameter returns the card data and its type.
        Assert.Null(Manager.GetTexture("moving", false));
        Assert.Same(Manager.GetAnimationCardData("moving"), Manager.GetTexture("moving", out var kind, true));
        Assert.Equal(typeof(AnimationCardData), kind);
        Assert.Empty(log.Of("error"));
    }

    [Fact]
    public void APictureThatNeverComesIsWhiteAfterAMinute()
    {
        _game.Server.Force("img/mark/boost.png", new ForcedReply { Silent = true });
        Controller.LoadTween($$$"""{"tweenBehaviourAssetBundlePath":"{{{Draw}}}","image":{"a":"{{{_game.Server.Address}}}img/mark/boost.png"}}""");

        // 3540 steps are 59 seconds at 60 steps a second, so the load must still be waiting just
        // before the minute is over.
        _game.World.Run(59 * 60);
        Assert.Equal(TweenManager.StateType.Loading, Manager.State);
        _game.AwaitShow();

        Assert.Same(Manager.GetTexture("never named", true), Manager.GetTexture("a", false));
    }

    [Fact]
    public void TheFetchOfAnAbandonedLoadNeverReachesTheNextOne()
    {
        _game.Server.Force("img/mark/event.png", new ForcedReply { Delay = TimeSpan.FromSeconds(3) });
        Controller.LoadTween($$$"""{"tweenBehaviourAssetBundlePath":"{{{Draw}}}","image":{"a":"{{{_game.Server.Address}}}img/mark/event.png"}}""");
        _game.World.Run(30);

        _game.Play();
        // The 240 steps outlast the delay of three seconds, so the late picture arrives while the
        // second show is running. That show named no "a", and null proves that the picture was not
        // stored under it.
        _game.World.Run(240);

        Assert.Null(Manager.GetTexture("a", false));
    }

    [Theory]
    [InlineData("", "__02")]
    [InlineData("[]", "__03")]
    [InlineData("""{"tweenBehaviourAssetBundlePath":null}""", "__04")]
    [InlineData("""{"tweenBehaviourAssetBundlePath":"Tween/Nothing"}""", "__05")]
    [InlineData("""{"tweenBehaviourAssetBundlePath":"Json/Battle/AdditionalSkill"}""", "__06")]
    [InlineData("""{"tweenBehaviourAssetBundlePath":"img/support/night_trader"}""", "__06")]
    [InlineData("""{"tweenBehaviourAssetBundlePath":"img/background/005"}""", "__08")]
    public void AFailedLoadEndsInTheErrorDialogAndTheNextOneWorks(string description, string code)
    {
        var log = _game.Listen();
        _game.Server.Force(static path => path.Contains("@005") ? new ForcedReply { Body = BundleTests.Pack("", ("Plain.xml", "<object/>")) } : null);

        Controller.LoadTween(description);
        _game.RunUntil(static () => Controller.IsErrorOccurred);

        Assert.StartsWith(code, log.Of("error")[^1]);
        Assert.NotNull(Controller.GetTopDialog());
        Controller.IsErrorOccurred = false;
        _game.Play();
    }

    [Fact]
    public void ASecondLoadWithoutAClearIsAnError()
    {
        _game.Play();
        var log = _game.Listen();

        // Calls the manager directly while its state is Processing; even an empty description is
        // then refused with __01.
        Manager.Load("{}");

        Assert.Equal(["__01: Tween is playing already.__"], log.Of("error"));
        Assert.True(Controller.IsErrorOccurred);
    }

    [Fact]
    public void WithoutACallbackTheBackKeyAsksForHome()
    {
        var next = _game.Play().Find("Next")!;
        // The button is off at first, so a tap before this wait would miss it.
        _game.RunUntil(() => next.IsOn);
        _game.Tap(next);

        World.The<Display>().Desktop.Input.Press(Key.Escape);

        _game.RunUntil(static () => Controller.GetTopDialog() != null);
    }
}
