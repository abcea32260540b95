namespace Orvo.Whirrell;

using Ixtrel;

/// <summary>The screen of the race. All that happens in it stands in the scene's animations; this opens it and leads home.</summary>
public sealed class Race : Component, IFacts
{
    public string music = "";

    /// <summary>The craft, whose animations end with the winner ahead.</summary>
    public SceneObject[] craft = [];

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["progress"] = Math.Round(Object.Get<Animator>()!.Progress, 2),
        ["places"] = craft.OrderByDescending(static racer => racer.Position.X).Select(static object? (racer) => racer.Name).ToList(),
    };

    [Callable]
    public void Leave() => Controller.LoadUrl(NetworkManager.GetUri("home/home"));

    protected override void OnStart()
    {
        Controller.SetContentArea(spread: true, withAnimation: false);
        AudioManager.Play(music, -1);
    }

    protected override void OnDestroyed() => AudioManager.StopLabel(music, -1);
}
