namespace Orvo.Whirrell;

using Ixtrel;
using static Orvo.Localizations.Wording;

/// <summary>The screen of the race. All that happens in it stands in the scene's animations; this opens it, chooses which race is run, and leads back.</summary>
public sealed class Race : Component, IFacts
{
    /// <summary>The number of races that the animations know.</summary>
    const int Races = 3;

    /// <summary>The lines in which the race is reported.</summary>
    const int Lines = 7;

    public string music = "";

    /// <summary>The words on the winner.</summary>
    [At("Hud/Winner/Text")]
    public Text winner = null!;

    /// <summary>The craft, whose animations end with the winner ahead.</summary>
    public SceneObject[] craft = [];

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["progress"] = Math.Round(Object.Get<Animator>()!.Progress, 2),
        ["places"] = craft.OrderByDescending(static racer => racer.Position.X).Select(static object? (racer) => racer.Name).ToList(),
    };

    /// <summary>Leads to the page that has opened the race, or home.</summary>
    [Callable]
    public void Leave() => Controller.LoadUrlOrHome(Controller.PageParams.Variable["callback"].Text);

    protected override void OnStart()
    {
        long number = Controller.PageParams.Variable["race"].Int ?? 1;
        if (number is > 1 and <= Races)
            Run(number);
        if (Controller.PageParams.Variable["favourite_text"].Text is { Length: > 0 } favourite)
        {
            var end = Line(Lines);
            end.text = $"{end.text}\n{favourite}";
        }

        Controller.TakeWholeScreen(withAnimation: false);
        World.The<Display>().IsPlace = false;
        AudioManager.Play(music, -1);
    }

    /// <summary>Sets the scene for another race than the first. It has the same camera and timing, but flights, places and words of its own.</summary>
    void Run(long number)
    {
        string state = $"Race{number}";
        foreach (var part in Object.All<Animator>().Where(part => part.Has(state)))
            part.Restart(state);
        winner.Set(Localized($"APP_RACE{number}_WINNER"));
        for (int line = 1; line <= Lines; line++)
            Line(line).Set(Localized($"APP_RACE{number}_LINE_{line}"));
    }

    Text Line(int number) => Object.Find<Text>($"Hud/Report/Line{number}")!;

    protected override void OnDestroyed() => AudioManager.StopLabel(music, -1);
}
