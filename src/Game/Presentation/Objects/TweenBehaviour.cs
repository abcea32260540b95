namespace Orvo.Tween;

/// <summary>Stands on the root of a presentation and starts it.</summary>
public sealed class TweenBehaviour : TweenObject, IFacts
{
    /// <summary>A list that older templates still name. It is never run.</summary>
    public List<TweenInvokation> onStart__obsolete = [];

    /// <summary>The actions that run when the presentation starts, in this order.</summary>
    public List<TweenActionBase?> onStarts = [];

    public TweenDebugData? debugData;

    /// <summary>The root behaviour of the live presentation. Null while there is none.</summary>
    public static TweenBehaviour? instance => World.Current.Find<TweenBehaviour>();

    IReadOnlyDictionary<string, object?> IFacts.Facts => new Dictionary<string, object?>
    {
        ["presentation"] = Object.Name,
        ["state"] = Object.Get<Animator>()?.State,
    };

    protected override void OnCreated()
    {
        if (instance == null)
        {
            World.Set(this);
            return;
        }
        World.Log.Error("There are more than 2 TweenBehaviours.");
        Destroy();
    }

    protected override void OnStart()
    {
        Controller.SetContentArea(spread: true, withAnimation: true);

        // An action may add to the list, and what it adds runs too.
        for (int i = 0; i < onStarts.Count; i++)
            onStarts[i].Live?.Invoke();
    }
}
