namespace Orvo.Evening;

/// <summary>Plays from the first start to the home screen, and to the two places that it points at.</summary>
static class Prologue
{
    const int MostTaps = 600;

    public static void Play(DrivenGame game)
    {
        game.Do("until OK", "click OK", "until Next 120", "click Next");
        game.Click("New game");
        game.Do("until scene Tutorial");
        for (int taps = 0; !game.ShowsPage; taps++)
        {
            game.Expect(taps < MostTaps, "the story comes to its end");
            GoOn(game);
            game.Do("wait 0.4");
        }

        game.Do("until idle");
        game.Picture("prologue-end");
        game.GoHome();
        game.Click("Quest");
        game.GoHome();
        game.Click("Battle");
        game.GoHome();
        game.Picture("home");
    }

    /// <summary>The button that the screen offers, or else a tap on the picture.</summary>
    static void GoOn(DrivenGame game)
    {
        string[] labels = ["Confirm", "Register", "Get reward", "Draw", "Battle", "Next", "Skip"];
        if (Thing.Choose(game.Find().FindAll(thing => thing.IsButton), labels) is { } found)
            game.Tap(found);
        else
            game.Do("tap 270 200");
    }
}
