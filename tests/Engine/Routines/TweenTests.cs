/*
 * Runs tweens in a world stepped by hand and checks what they leave on an item and when they end.
 * A step is 1/60 of a second, so at scale 1 a tween of 0.1 seconds takes 6 steps and one of 0.3
 * takes 18; the counts passed to Run are chosen around these ends. Curves and eases are checked
 * without any steps.
 */
namespace Orvo.Engine.Tests;

public class TweenTests
{
    readonly World _world = new();
    readonly SceneObject _item = new("Item");

    [Fact]
    public void ATweenTakesItsTimeAndEndsExactly()
    {
        var calls = new List<double>();
        var tween = _item.Count(0, 10, 0.1f, calls.Add, Ease.CubicOut).Then(() => calls.Add(-1));
        _world.Run(5);
        Assert.False(tween.IsCompleted);
        Assert.Equal(calls.Order(), calls);
        _world.Run(5);
        Assert.Equal([10, -1], calls[^2..]);
        // Six steps give one value each, the last exactly 10, and Then adds the -1; the four steps
        // after the end add nothing.
        Assert.Equal(7, calls.Count);
    }

    [Fact]
    public void ARoutineWaitsForIt()
    {
        var routine = _item.Add<Notebook>().StartRoutine(Move());
        // The tween is over after 6 steps, but the routine goes on only in the seventh.
        _world.Run(6);
        Assert.False(routine.IsCompleted);
        _world.Run(1);
        Assert.True(routine.IsCompleted);

        IEnumerator<Wait> Move()
        {
            yield return _item.MoveTo(Vector3.One, 0.1f);
        }
    }

    [Fact]
    public void TimeFollowsTheScaleOfTheGame()
    {
        _world.Clock.Scale = 0;
        _item.MoveTo(Vector3.UnitX, 0.1f);
        _world.Run(20);
        Assert.Equal(Vector3.Zero, _item.Position);
        _world.Clock.Scale = 2;
        // At double speed 3 steps bring 6/60 of a second, the whole 0.1.
        _world.Run(3);
        Assert.Equal(Vector3.UnitX, _item.Position);
    }

    [Fact]
    public void StoppingAndDestroyingEndAllWithoutTheLastCall()
    {
        var other = new SceneObject("Other");
        Tween[] tweens = [_item.MoveTo(Vector3.One, 1), _item.ScaleTo(Vector3.Zero, 1), other.MoveTo(Vector3.One, 1).Then(() => Assert.Fail())];
        _item.StopTweens();
        Assert.Equal([true, true, false], tweens.Select(tween => tween.IsCompleted));
        other.Destroy();
        _world.Run(2);
        Assert.True(tweens[2].IsCompleted);
        Assert.Equal(0, World.The<Tweens>().Count);
    }

    [Fact]
    public void AShakeGoesOnTopOfAMovementAndLeavesNothingBehind()
    {
        _item.LocalMoveTo(new Vector3(1, 2, 3), 0.1f);
        _item.Shake(new Vector3(4, 0, 0), 0.3f);
        // After 8 steps the movement is done but the shake is not, so X must be off by more than
        // 0.1; by step 20 both are over.
        _world.Run(8);
        Assert.NotEqual(1, _item.LocalPosition.X, 0.1f);
        _world.Run(12);
        Assert.Equal(0, Vector3.Distance(new Vector3(1, 2, 3), _item.LocalPosition), 0.0001f);
    }

    /// <summary>It may shake again, and be stopped, in the middle of a swing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatShakesSeveralTimesComesBackToItsPlace(bool isStopped)
    {
        _item.LocalPosition = new Vector3(1, 2, 3);
        // Each shake starts 5 steps into one of 18. If it took the swung position for the place to
        // return to, the errors would add up. The last one starts after step 10 and ends by 28,
        // within the 35 steps run.
        for (int i = 0; i < 3; i++)
        {
            _item.Shake(new Vector3(4, 0, 0), 0.3f);
            _world.Run(5);
            Assert.InRange(MathF.Abs(_item.LocalPosition.X - 1), 0.1f, 4);
        }

        if (isStopped)
            _item.StopTweens();
        else
            _world.Run(20);
        Assert.Equal(0, Vector3.Distance(new Vector3(1, 2, 3), _item.LocalPosition), 0.0001f);
    }

    [Fact]
    public void AWindowThatChangesItsSizeMovesNothingThatShakes()
    {
        var window = new SceneObject("Window").EnsureBox();
        _item.SetParent(_world.Find("Window"));
        _item.EnsureBox().Fill(0, 0, 0, 0);
        _item.Shake(new Vector3(4, 4, 0), 0.3f);
        for (int i = 0; i < 20; i++)
        {
            window.Size = new Vector2(320, 569 + 7.3f * i);
            _world.Run(1);
        }

        Assert.Equal(0, _item.LocalPosition.Length(), 0.01f);
    }

    [Fact]
    public void APathGoesThroughItsPlaces()
    {
        _item.MoveAlong([new Vector3(1, 1, 0), new Vector3(2, 0, 0)], 1);
        // Both legs from the origin are equally long, so half the time ends at the middle place.
        _world.Run(30);
        Assert.Equal(0, Vector3.Distance(new Vector3(1, 1, 0), _item.Position), 0.001f);
        _world.Run(30);
        Assert.Equal(new Vector3(2, 0, 0), _item.Position);
    }

    [Fact]
    public void OneThatFailsStopsAndTheOthersGoOn()
    {
        _item.Count(0, 1, 1, _ => throw new InvalidOperationException("on purpose"));
        _item.MoveTo(Vector3.One, 0.1f);
        _world.Run(10);
        Assert.Equal(Vector3.One, _item.Position);
        // Single also shows that the tween failed just once in 10 steps: it was dropped after its
        // first call.
        Assert.Contains("Item: a tween failed", _world.Log.Entries.Single().Message);
    }

    /// <summary>
    /// A word shapes the stretch that leads to the point before it: 'in' leaves the way from 1 to 2
    /// straight, so 1.5 gives 5. Beyond the ends the nearest value holds, and of two points at one
    /// time the later counts. 'out' is cubic: 10 * (1 - 0.5^3) = 8.75.
    /// </summary>
    [Theory]
    [InlineData("0:0 1:10", 0.5f, 5)]
    [InlineData("0:0 1:10 step", 0.9f, 0)]
    [InlineData("0:0 1:10 in 2:0", 1.5f, 5)]
    [InlineData("0.5:3 1:4", 0, 3)]
    [InlineData("0:1 0.2:5", 9, 5)]
    [InlineData("0:0 0:7 1:7", 0, 7)]
    [InlineData("0:0 1:10 out", 0.5f, 8.75f)]
    public void CurvesAreReadAsWritten(string text, float time, float value) => Assert.Equal(value, Curve.Parse(text).At(time), 0.0001f);

    [Fact]
    public void EveryEaseRunsFrom0To1()
    {
        Assert.All(Enum.GetValues<Ease>(), static ease =>
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // Step jumps instead of approaching its end, so only the others must be close to 0 and
            // 1 just inside the range.
            if (ease != Ease.Step)
                Assert.Equal((0, 1), (ease.At(0.0001f), ease.At(0.9999f)), (expected, actual) =>
                    MathF.Abs(expected.Item1 - actual.Item1) + MathF.Abs(expected.Item2 - actual.Item2) < 0.01f);
        });
    }
}
