namespace Orvo.Engine.Tests;

public class LifeCycleTests
{
    readonly World _world = new();
    readonly List<string> _calls = [];

    [Fact]
    public void HooksComeInOrder()
    {
        var parent = new SceneObject("Parent");
        var probe = Probe(parent);
        _world.Step();
        parent.IsActive = false;
        _world.Step();
        parent.IsActive = true;
        probe.enabled = false;
        probe.Destroy();
        _world.Step();

        Assert.Equal("created enabled start update late disabled enabled disabled destroyed", string.Join(' ', _calls));
    }

    [Fact]
    public void DestroyedChildrenLeaveAtOnceAndStillEnd()
    {
        var list = new SceneObject("List");
        Probe(new SceneObject("Old", list));
        list.DestroyChildren();
        var row = new SceneObject("New", list);
        Assert.Equal([row], list.Children);
        _world.Step();
        Assert.Equal([row], list.Children);
        Assert.Contains("destroyed", _calls);
    }

    [Fact]
    public void AnObjectCountsAsGoneAtOnceAndEndsWithTheStep()
    {
        var parent = new SceneObject("Parent");
        var probe = Probe(new SceneObject("Child", parent));
        parent.Destroy();

        Assert.False(probe.Exists);
        Assert.Null(probe.Live);
        Assert.Null(_world.Find("Parent/Child"));
        Assert.DoesNotContain("destroyed", _calls);
        _world.Step();
        Assert.Contains("destroyed", _calls);
        Assert.Empty(_world.Roots);
    }

    [Fact]
    public void AFaultIsReportedOnceAndTheOthersGoOn()
    {
        new SceneObject("Bad").Add<Thrower>();
        var probe = Probe(new SceneObject("Good"));
        _world.Step();
        _world.Step();

        Assert.Equal(1, _world.Log.Errors);
        Assert.Contains("Bad: Thrower failed", _world.Log.Entries.Single().Message);
        Assert.Equal(2, _calls.Count(call => call == "update"));
        Assert.True(probe.Exists);
    }

    [Fact]
    public void ADifferentFaultOfTheSameComponentIsReportedToo()
    {
        var thrower = new SceneObject("Bad").Add<Thrower>();
        for (int i = 0; i < 100; i++)
        {
            thrower.Reason = $"there is no row {i}";
            _world.Step();
        }

        thrower.Reason = "there is no column";
        _world.Step();
        thrower.enabled = false;
        Assert.Equal(["there is no row 0", "there is no column", "there is no column"], _world.Log.Entries.Select(static entry => entry.Message.Split(": ")[^1]));
    }

    [Fact]
    public void KeptObjectsSurviveAChangeOfScene()
    {
        new SceneObject("Old");
        var kept = new SceneObject("Kept") { IsKept = true };
        _world.Scenes.Build = name => new SceneObject($"New {name}");
        _world.Scenes.Load("Title");
        Assert.NotNull(_world.Find("Old")); // the caller goes on first
        _world.Step();

        Assert.Equal([kept.Name, "New Title"], _world.Roots.Select(root => root.Name));
        Assert.Equal("Title", _world.Scenes.Current);
    }

    [Fact]
    public void AServiceIsMadeOnceAndAgainWhenItsObjectIsGone()
    {
        var service = World.The<Thrower>();
        Assert.Same(service, World.The<Thrower>());
        service.Object.Destroy();
        Assert.NotSame(service, World.The<Thrower>());
    }

    [Fact]
    public void WhatIsAddedToADestroyedObjectDoesNotLiveOn()
    {
        var gone = new SceneObject("Gone");
        gone.Destroy();
        _world.Step();
        Probe[] late = [Probe(gone), Probe(new SceneObject("Child", gone))];
        _world.Step();
        _calls.Clear();
        _world.Step();

        Assert.Empty(_calls);
        Assert.DoesNotContain(late, static probe => probe.Exists);
    }

    Probe Probe(SceneObject item)
    {
        _world.Set(_calls);
        return item.Add<Probe>();
    }
}

sealed class Thrower : Component
{
    public string Reason { get; set; } = "on purpose";

    protected internal override void OnUpdate() => throw new InvalidOperationException(Reason);

    protected internal override void OnDisabled() => throw new InvalidOperationException(Reason);
}

sealed class Probe : Component
{
    protected internal override void OnCreated() => Note("created");

    protected internal override void OnEnabled() => Note("enabled");

    protected internal override void OnDisabled() => Note("disabled");

    protected internal override void OnStart() => Note("start");

    protected internal override void OnUpdate() => Note("update");

    protected internal override void OnLateUpdate() => Note("late");

    protected internal override void OnDestroyed() => Note("destroyed");

    void Note(string call) => World.Find<List<string>>()!.Add(call);
}
