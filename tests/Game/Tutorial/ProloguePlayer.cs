/*
 * Plays the prologue in a signed-in game by tapping what the screen offers. PlayUntil is the
 * centre: in each round FindButton picks the button that matters now, or Tap touches an empty
 * spot, and the world then runs a few steps so that the tap takes effect.
 */
namespace Orvo.Game.Tests;

using System.Runtime.CompilerServices;
using Orvo.Apps;
using Orvo.Battle;
using Orvo.Tutorial;
using Orvo.Tween;

/// <summary>Plays the prologue with the pointer alone.</summary>
sealed class ProloguePlayer(SignedInGame game)
{
    /// <summary>
    /// Null while no tutorial is in the world; Stage and Text may only be used when there is one.
    /// </summary>
    public Tutorial? Scene => game.World.All<Tutorial>().FirstOrDefault();

    public TutorialStage Stage => Scene!.stage;

    public string Text => Stage.story.DialogText.text;

    public void Resume(string value)
    {
        Controller.LoadScene("Tutorial", new Dictionary<string, object?> { ["json"] = value });
        game.World.Run(4);
    }

    /// <summary>A tap where no button is.</summary>
    public void Tap()
    {
        World.The<Display>().Desktop.Input.Tap(new Vector2(3, 120));
        game.World.Run(3);
    }

    /// <summary>Does what the screen asks for, until something holds.</summary>
    public void PlayUntil(Func<bool> isThere, [CallerArgumentExpression(nameof(isThere))] string? condition = null)
    {
        // The condition is checked before each round, so nothing is tapped if it holds already.
        // The limit turns a story that sticks into a failure that names the scene, the step and
        // the caller's condition.
        for (int i = 0; i < 2000 && !isThere(); i++)
        {
            if (FindButton() is { } button)
                game.Tap(button);
            else
                Tap();
            game.World.Run(5);
        }
        Assert.True(isThere(), $"The story sticks at {Controller.SceneName ?? Controller.Url} {Scene?.Step}: {condition}");
    }

    /// <summary>
    /// The step is looked at between rounds only, so one that comes and goes within a round is
    /// missed.
    /// </summary>
    public void PlayTo(int step) => PlayUntil(() => Scene?.Step == step);

    /// <summary>Types a name, and confirms it.</summary>
    public AlertDialog Register(string name)
    {
        game.World.Run(30);
        Stage.InputDialogObj.input.text = name;
        game.Tap(Stage.InputDialogObj.RegisterButton.Object);
        game.World.Run(30);
        // Kept before it is tapped away, so that the caller can still check what it said.
        var dialog = (AlertDialog)Controller.GetTopDialog()!;
        game.Tap(DialogButton("ButtonNegative")!);
        return dialog;
    }

    public SceneObject? DialogButton(string name) =>
        game.World.All<Button>().FirstOrDefault(button => button.IsRunning && button.Object.Name == name)?.Object;

    /// <summary>
    /// The order is that of what covers what: alert, show, battle, then the scene. A show or battle
    /// whose button is off gives null, so that PlayUntil taps an empty spot instead of a button
    /// beneath.
    /// </summary>
    SceneObject? FindButton()
    {
        if (Controller.GetTopDialog() is AlertDialog)
            return DialogButton("ButtonNegative");
        if (TweenBehaviour.instance is { } show)
            return show.Object.Find("Next") is { IsOn: true } next ? next : null;
        if (game.World.All<BattleManager>().FirstOrDefault() is { } battle)
            return battle.skipButton.Object.IsOn ? battle.skipButton.Object : null;
        return Scene?.Object.All<Button>().LastOrDefault(static button => button.IsRunning && button.onClick.IsHeard)?.Object;
    }
}
