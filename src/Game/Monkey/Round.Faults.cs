namespace Orvo.Monkey;

using System.Text.RegularExpressions;
using Orvo.Apps;

/// <summary>
/// The part that watches: where the player has been, and what counts as broken: an exception, a spinner that never ends, a screen
/// without a way out.
/// </summary>
partial class Round
{
    /// <summary>Seconds after which a spinner counts as endless: sounds are given up after 600, and a request may follow.</summary>
    const int MostWaits = 700;

    /// <summary>The number of times that a player tries to get away from a screen.</summary>
    const int Tries = 180;

    string? _fault, _place;

    /// <summary>The number of times that the player has come to another place.</summary>
    int _moves;

    /// <summary>The scenes that were seen, and the paths of pages.</summary>
    public HashSet<string> Seen { get; } = [];

    /// <summary>
    /// Looks for faults in the log. What nobody has caught counts, and so does a faulty file. A complaint about a bad answer is as
    /// it should be.
    /// </summary>
    void Follow(Log.Entry entry)
    {
        if (entry.Kind == "error" && Fault.IsMatch(entry.Message))
            _fault ??= entry.Message;
    }

    [GeneratedRegex(@" failed: |\.xml|^There is no picture")]
    static partial Regex Fault { get; }

    /// <summary>Notes the player's place. That is done in every step, since some places are left again at once.</summary>
    void Look()
    {
        string place = Controller.Url ?? Controller.SceneName ?? Controller.TemplateName ?? World.Current.Scenes.Current;
        if (place == _place)
            return;
        _place = place;
        _moves++;
        if (place is not ("" or "about:blank"))
            Seen.Add(Uri.TryCreate(place, UriKind.Absolute, out var page) ? page.AbsolutePath : place);
    }

    string? FindEndlessSpinner()
    {
        for (int i = 0; i < MostWaits && !IsOver && Controller.ProcessingState != Dialog.StateType.Idle; i++)
        {
            if (Controller.Dialogs is [.., Shop.StoreSheet])
                Do("key Escape"); // here the game waits for the player
            Pass(StepsASecond);
        }

        return IsOver || Controller.ProcessingState == Dialog.StateType.Idle ? _fault : $"The spinner never ends at {_place}";
    }

    string? FindDeadEnd()
    {
        int moves = _moves;
        for (int i = 0; i < Tries && _fault == null; i++)
        {
            if (IsOver || _moves != moves)
                return null;
            Do(i % 5 == 0 ? "key Escape" : Press());
            Pass(StepsASecond * (1 + i / 10)); // the loader takes ten minutes to give up on a silent server
        }

        return _fault ?? $"There is no way out of {_place}";
    }
}
