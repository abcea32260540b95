namespace Orvo.Server;

/// <summary>
/// Slows down whoever guesses passwords: after a few failures each further one doubles the wait, during which not even the right
/// password is looked at. Known and unknown ids are treated alike.
/// </summary>
sealed class GuessLimit
{
    const int FreeForOneId = 5, FreeForAllIds = 20;

    static readonly TimeSpan FirstWait = TimeSpan.FromSeconds(15), LongestWait = TimeSpan.FromMinutes(15), Memory = TimeSpan.FromHours(1);

    readonly List<(string Id, DateTimeOffset At)> _failures = [];

    public bool Allows(string id, DateTimeOffset now)
    {
        _failures.RemoveAll(failure => (now - failure.At).Duration() > Memory);
        return now >= OpensAt(_failures.FindAll(failure => failure.Id == id), FreeForOneId) && now >= OpensAt(_failures, FreeForAllIds);
    }

    public void Fail(string id, DateTimeOffset now) => _failures.Add((id, now));

    public void Succeed(string id) => _failures.RemoveAll(failure => failure.Id == id);

    static DateTimeOffset OpensAt(List<(string Id, DateTimeOffset At)> failures, int free) => failures.Count < free
        ? DateTimeOffset.MinValue
        : failures[^1].At + FirstWait * Math.Min(Math.Pow(2, failures.Count - free), LongestWait / FirstWait);
}
