/*
 * Drives routines by stepping a world by hand and reads what they did from a shared list of calls.
 * The tests start small iterators on one owner, and these write to the list around their waits, so
 * it shows the order of starts, resumptions and clean-ups. A step is 1/60 of a second. The counter
 * that can be reset is checked on its own, without a routine.
 */
namespace Orvo.Engine.Tests;

public class RoutineTests
{
    readonly World _world = new();
    readonly Owner _owner;
    readonly List<string> _calls = [];

    /// <summary>
    /// The object is not handed a world, so _world must exist first; field initialisers run before
    /// this body.
    /// </summary>
    public RoutineTests() => _owner = new SceneObject("Owner").Add<Owner>();

    [Fact]
    public void TheFirstPartRunsAtOnceAndEachWaitLastsAStep()
    {
        _owner.StartRoutine(Count(3));
        Assert.Equal(["1"], _calls);
        _world.Step();
        Assert.Equal(["1", "2"], _calls);
    }

    [Fact]
    public void SecondsFollowTheScaleAndRealSecondsDoNot()
    {
        _world.Clock.Scale = 2;
        _owner.StartRoutine(After(Wait.Seconds(1), "game"));
        _owner.StartRoutine(After(Wait.RealSeconds(1), "real"));
        // At scale 2 a game second passes in 30 steps, while the real second takes all 60, so 29
        // steps wake neither.
        _world.Run(29);
        Assert.Empty(_calls);
        _world.Run(1);
        Assert.Equal(["game"], _calls);
        _world.Run(30);
        Assert.Equal(["game", "real"], _calls);
    }

    [Theory]
    [InlineData("destroy")]
    [InlineData("switch off")]
    [InlineData("stop")]
    public void StoppedFromOutsideItStillCleansUp(string how)
    {
        var routine = _owner.StartRoutine(Outer());
        switch (how)
        {
            case "destroy": _owner.Object.Destroy(); break;
            case "switch off": _owner.Object.IsActive = false; break;
            default: routine.Stop(); break;
        }

        // The clean-up may come at once or within this step; the check holds for both.
        _world.Step();
        Assert.Equal(["inner ends", "outer ends"], _calls);
        Assert.True(routine.IsCompleted);
    }

    [Fact]
    public void ADisabledComponentGoesOnWithItsRoutines()
    {
        _owner.StartRoutine(Count(2));
        _owner.enabled = false;
        _world.Step();
        Assert.Equal(["1", "2"], _calls);
    }

    [Fact]
    public void WhoStopsAllStillRunsToItsNextWait()
    {
        var other = _owner.StartRoutine(Count(9));
        _owner.StartRoutine(StopAll());
        // The routine that calls StopRoutines is in the middle of its own code, so it runs on to
        // its yield and is dropped there.
        Assert.Equal(["1", "after the stop"], _calls);
        Assert.True(other.IsCompleted);
        _world.Step();
        Assert.Equal(2, _calls.Count);
    }

    [Fact]
    public void AFailureInsideIsReportedAndTheOuterOneGoesOn()
    {
        _owner.StartRoutine(Survive());
        // No step is needed: Fail throws when first moved, the wait for it ends, and Survive goes
        // on within StartRoutine.
        Assert.Equal(["went on"], _calls);
        Assert.Contains("Owner: a routine of Owner failed", _world.Log.Entries.Single().Message);
    }

    [Fact]
    public void CountersForgetWhatWasUnderWayBeforeAReset()
    {
        var running = new Running();
        var old = running.Enter();
        running.Reset();
        using (running.Enter())
        {
            // This entry dates from before the reset, so ending it must not take the new one off
            // the count.
            old.Dispose();
            Assert.Equal(1, running.Count);
        }

        Assert.True(running.IsCompleted);
    }

    IEnumerator<Wait> Count(int most)
    {
        for (int i = 1; i <= most; i++)
        {
            _calls.Add($"{i}");
            yield return Wait.Step;
        }
    }

    IEnumerator<Wait> After(Wait wait, string call)
    {
        yield return wait;
        _calls.Add(call);
    }

    IEnumerator<Wait> Outer()
    {
        try
        {
            yield return Wait.All(Inner());
        }
        finally
        {
            _calls.Add("outer ends");
        }
    }

    IEnumerator<Wait> Inner()
    {
        try
        {
            yield return Wait.Seconds(100);
        }
        finally
        {
            _calls.Add("inner ends");
        }
    }

    IEnumerator<Wait> StopAll()
    {
        _owner.StopRoutines();
        _calls.Add("after the stop");
        yield return Wait.Step;
        _calls.Add("never");
    }

    IEnumerator<Wait> Survive()
    {
        yield return Wait.All(Fail());
        _calls.Add("went on");
    }

    /// <summary>
    /// As an iterator it throws when first moved, not when called, so the failure strikes inside
    /// the wait and not in Survive.
    /// </summary>
    static IEnumerator<Wait> Fail()
    {
        throw new InvalidOperationException("on purpose");
#pragma warning disable CS0162 // makes it an iterator
        yield break;
#pragma warning restore CS0162
    }

    sealed class Owner : Component;
}
