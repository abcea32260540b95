/*
 * Runs presentation actions, either those of the demo or ones written as markup in a test, and
 * checks the values, warnings and errors they leave. The constructor begins the game and plays the
 * demo before each case, so its objects and values are at hand. Invoke makes an object from markup
 * and runs its first action; results are read back through Manager, the scene or a log, which must
 * be listening before the action runs.
 */
namespace Orvo.Game.Tests;

using System.Text;
using Orvo.Presentation;
using Orvo.Tween;
using Orvo.Tween.Utility;
using static Shows;

public sealed class ActionTests : IClassFixture<SignedInGame>
{
    readonly SignedInGame _game;
    readonly SceneObject _show;

    public ActionTests(SignedInGame game)
    {
        _game = game;
        game.Begin();
        _show = game.PlayDemo("actions");
    }

    [Fact]
    public void TheDemoOfEveryActionTicksAllItsRows()
    {
        _game.World.Run(2);

        Assert.All(_show.Find("Rows")!.Children, static row => Assert.True(row.Find("Mark")!.IsOn, row.Name));
        Assert.Equal("Every action", _show.Find<Text>("Title")!.text);
        Assert.False(_show.Find("Hidden")!.IsOn);
        Assert.IsType<Orvo.Tween.RendererAction.TweenMeshRendererAction_SetTexture>(_show.Find<TweenActionBase>("Pictures/Renderer"));
        Assert.NotNull(_show.Find<AnimationCardPlayerSkinnedMeshRenderer>("Pictures/Skinned"));
        // The picture belongs on this object's own instance of the material; the slot it was
        // declared with must stay empty.
        var layered = _show.Find<LayeredQuad>("Pictures/SkinnedSlot")!;
        Assert.Same(Manager.GetTexture("card_img_id[4]", false), layered.Instances![1].texture);
        Assert.Null(layered.slot[1].texture);
    }

    /// <summary>
    /// A missing number reads as 0 and a missing string as empty. No test sets turns, pace or word,
    /// so they have to exist once the demo is played; the three cases for turns fit only the value
    /// 2.
    /// </summary>
    [Theory]
    [InlineData("Int", "missing", "Equals", "0", 1)]
    [InlineData("Int", "turns", "GreaterOrEqual", "2", 1)]
    [InlineData("Int", "turns", "Greater", "2", 2)]
    [InlineData("Int", "turns", "LessOrEqual", "1", 2)]
    [InlineData("Float", "pace", "Less", "0.6", 1)]
    [InlineData("Bool", "is_shown", "Greater", "false", 1)]
    [InlineData("String", "missing", "Equals", "", 1)]
    [InlineData("String", "word", "NotEqual", "Gate", 1)]
    public void ACheckRunsOneOfItsLists(string type, string key, string condition, string right, int list)
    {
        // An entry with execute="false" must be passed over, or ran would end as 2 instead of 1.
        // The onUnmatched without an action must do no harm to the one after it.
        Invoke($"""
            <TweenUtility_Check{type} key="{key}" condition="{condition}" rightHandSide="{right}">
              <onMatched action="#one"/><onMatched action="#two" execute="false"/><onUnmatched/><onUnmatched action="#two"/>
            </TweenUtility_Check{type}>
            <TweenUtility_SetInt id="one" key="ran" value="1"/><TweenUtility_SetInt id="two" key="ran" value="2"/>
            """);

        Assert.Equal(list, Manager.GetInt("ran"));
    }

    /// <summary>
    /// Two calls on each level would grow to 2^64 at a depth of 64, so the first error has to end
    /// the whole run and not just its branch. The second list shows that the depth is counted
    /// afresh afterwards.
    /// </summary>
    [Fact]
    public void AListThatHoldsItselfTwiceEndsWithOneErrorAndLaterListsRun()
    {
        var log = _game.Listen();

        Invoke("""<TweenUtility_InvokeAll id="self"><invokations action="#self"/><invokations action="#self"/></TweenUtility_InvokeAll>""");
        Invoke("""<TweenUtility_InvokeAll><invokations action="#set"/></TweenUtility_InvokeAll><TweenUtility_SetInt id="set" key="ran" value="1"/>""");

        Assert.Contains("deeper than 64", Assert.Single(log.Of("error")));
        Assert.Equal(1, Manager.GetInt("ran"));
    }

    /// <summary>
    /// A warning does not always mean that the picture is refused: isShown tells whether it is set
    /// all the same, as on a plain quad with its single material.
    /// </summary>
    [Theory]
    [InlineData("<Quad/>", 0, 0, "Material size is less than 2.", true)]
    [InlineData(TwoSlots, 0, 2, "The material index is greater than material size.", false)]
    [InlineData(TwoSlots, 0, 1, "Material is none or missing.", false)]
    [InlineData(TwoSlots, 2, 0, "The value type (AnimationCard) is not supported in TweenMeshRendererAction_SetTextureToSpecifiedMaterial.", true)]
    public void APictureThatFitsNoSlotIsWarnedOf(string renderer, int card, int slot, string warning, bool isShown)
    {
        var log = _game.Listen();

        var item = Invoke($"""
            <TweenMeshRendererAction_SetTextureToSpecifiedMaterial key="card_img_id" indexable="true" index="{card}" materialIndex="{slot}"/>{renderer}
            """);

        Assert.Equal([warning], log.Of("warning"));
        Assert.Equal(isShown, item.Get<Quad>()!.texture != null);
    }

    [Fact]
    public void APictureThatMovesHasOnePlayerHoweverOftenItIsSet()
    {
        var item = _show.Find("Pictures/Moving")!;

        item.Get<TweenActionBase>()!.Invoke();

        Assert.Single(item.All<IAnimationCardPlayer>());
    }

    [Fact]
    public void ASecondRootBehaviourRemovesItself()
    {
        var log = _game.Listen();

        // The demo's root is already there, so the newcomer is gone by the time Add returns, and
        // the instance stays with the demo.
        var second = new SceneObject("Second").Add<TweenBehaviour>();

        Assert.Equal(["There are more than 2 TweenBehaviours."], log.Of("error"));
        Assert.False(second.Exists);
        Assert.Same(_show, TweenBehaviour.instance!.Object);
    }

    [Fact]
    public void ALinkMayBeAMessageToTheGame()
    {
        Manager.SetString("way", "vazidav://unity.open/?scene=Racing");

        // LoadUrl takes the key under which the address is stored, not the address.
        _show.Get<TweenUtility_LoadUrl>()!.LoadUrl("way");

        _game.RunUntil(static () => Shell.Controller.SceneName == "Racing");
        Assert.Null(TweenBehaviour.instance);
    }

    /// <summary>
    /// The first slot has a material and the second has none, so index 1 is in range but unusable
    /// and index 2 is out of range.
    /// </summary>
    const string TwoSlots = """<LayeredQuad><slot material="Alpha"/><slot/></LayeredQuad>""";

    /// <summary>Makes an object of these components, and invokes the first.</summary>
    SceneObject Invoke(string components)
    {
        // The same name is used for each call, even twice in one test, so adding a template has to
        // replace the former one.
        _game.World.Templates.Add("Test/Action", Encoding.UTF8.GetBytes($"<object>{components}</object>"));
        var item = _game.World.Templates.Copy("Test/Action");
        item.Get<TweenActionBase>()!.Invoke();
        return item;
    }
}
