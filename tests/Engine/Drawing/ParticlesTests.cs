namespace Orvo.Engine.Tests;

public class ParticlesTests
{
    readonly World _world = new();

    [Fact]
    public void RulesCanWaitForTheLastParticleWithoutAWindow()
    {
        var parent = Effect(new SceneObject("Blast"), count: 5, life: 0.2f);
        var child = Effect(new SceneObject("Smoke", parent.Object), count: 1, life: 0.5f);
        parent.atEnd = ParticlesEnd.switchOff;
        Assert.False(parent.IsAlive);

        parent.Play();
        Assert.True(parent.IsAlive);
        _world.Run(6);
        Assert.Equal((5, 1), (parent.Count, child.Count));
        _world.Run(10);
        Assert.Equal((0, 1), (parent.Count, child.Count));
        Assert.True(parent.IsAlive);
        Assert.True(parent.Object.IsActive);

        _world.Run(20);
        Assert.False(parent.IsAlive);
        Assert.False(parent.Object.IsActive);
    }

    [Fact]
    public void ALoopGoesOnUntilItIsStopped()
    {
        var rain = Effect(new SceneObject("Rain"), count: 0, life: 0.5f);
        rain.loop = true;
        rain.rate = 60;
        rain.warm = true;
        rain.Play();
        Assert.InRange(rain.Count, 4, 6); // as many as a round brings
        _world.Run(120);
        Assert.InRange(rain.Count, 28, 31);

        rain.Stop();
        _world.Run(40);
        Assert.False(rain.IsAlive);
    }

    [Fact]
    public void EachPlayBringsAsMany()
    {
        var blast = Effect(new SceneObject("Blast"), count: 5, life: 1);
        for (int i = 1; i <= 3; i++)
        {
            blast.Play();
            _world.Run(3); // half a round
            Assert.Equal(5 * i, blast.Count);
        }

        blast.Object.IsActive = false;
        blast.Object.IsActive = true;
        Assert.Equal(0, blast.Count);
    }

    [Fact]
    public void TimeThatStandsStillStopsThem()
    {
        var blast = Effect(new SceneObject("Blast"), count: 5, life: 0.1f);
        blast.Play();
        _world.Run(2);
        _world.Clock.Scale = 0;
        _world.Run(100);
        Assert.Equal(5, blast.Count);
    }

    static Particles Effect(SceneObject item, int count, float life)
    {
        item.IsActive = false;
        var effect = item.Add<Particles>();
        effect.playing = false;
        effect.duration = 0.1f;
        effect.life = new(life);
        effect.burst.Add(new Burst { count = count });
        item.IsActive = true;
        return effect;
    }
}
