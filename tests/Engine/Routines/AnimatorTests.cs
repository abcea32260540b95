namespace Orvo.Engine.Tests;

using System.Text;

public class AnimatorTests
{
    readonly World _world = new();

    [Fact]
    public void APlayCountsAtOnceAndProgressGoesOnPastTheEnd()
    {
        var animator = Make("""<state name="Idle"/><state name="Show" length="0.5"/><state name="Spin" length="0.1" loop="true"/>""");
        Assert.Equal(("Idle", 0), (animator.State, animator.Progress));
        _world.Run(10);
        animator.Play("Base Layer.Show");
        Assert.Equal(("Show", 0, true), (animator.State, animator.Progress, animator.Is("Base Layer.Show")));
        _world.Run(30);
        Assert.Equal(1, animator.Progress, 0.001f);
        _world.Run(30);
        Assert.Equal(2, animator.Progress, 0.001f);
        animator.Play("Spin", 0, 0.5f);
        Assert.Equal(0.5f, animator.Progress);
        _world.Run(27);
        Assert.Equal(5, animator.Progress, 0.001f);
        animator.Play("Gone");
        Assert.Equal("Spin", animator.State);
        Assert.Contains("has no state 'Gone'", _world.Log.Entries.Single().Message);
    }

    /// <summary>Else each would have the whole screen drawn anew in steps of its own.</summary>
    [Fact]
    public void CalmLightsChangeAFewTimesASecondAndTogether()
    {
        const string glow = """<state name="Glow" length="2" loop="true" calm="true"><curve move="0:0,0 2:100,0"/></state>""";
        var first = Make(glow);
        _world.Run(7);
        var second = Make(glow);
        _world.Run(30);

        var changes = new Dictionary<Animator, List<long>> { [first] = [], [second] = [] };
        for (int step = 0; step < 60; step++)
        {
            float[] before = [.. changes.Keys.Select(PlaceOf)];
            _world.Run(1);
            foreach (var (animator, place) in changes.Keys.Zip(before))
            {
                if (PlaceOf(animator) != place)
                    changes[animator].Add(_world.Clock.Step);
            }
        }

        Assert.Equal(5, changes[first].Count);
        Assert.Equal(changes[first], changes[second]);
        Assert.InRange(PlaceOf(second), 65, 75); // after 1.5 seconds, less what comes with the next beat

        static float PlaceOf(Animator animator) => animator.Object.LocalPosition.X;
    }

    [Fact]
    public void EventsComeOnceAndInOrderAlsoAcrossLoopsAndStates()
    {
        var animator = Make("""
            <state name="A" length="0.3"><event at="0.1" call="Note(a1)"/><event at="0.3" call="Note(a2)"/><event at="0" call="Note(a0)"/>
                <next state="B"/></state>
            <state name="B" length="0.2" loop="true"><event at="0" call="Note(b0)"/><event at="0.1" call="Note(b1)"/></state>
            """);
        animator.speed = 6; // six steps of the file's time in one
        _world.Run(4);
        Assert.Equal("a0 a1 a2 b0 b1", NotesOf(animator));
        _world.Run(4);
        Assert.Equal("a0 a1 a2 b0 b1 b0 b1 b0 b1", NotesOf(animator));
    }

    [Fact]
    public void AnEventMayPlayAnotherState()
    {
        var animator = Make("""<state name="A" length="0.1"><event at="0.05" call="Start(B)"/><event at="0.05" call="Note(never)"/></state>"""
            + """<state name="B" length="0.1"><event at="0" call="Note(b)"/></state>""");
        _world.Run(4);
        Assert.Equal(("B", "b"), (animator.State, NotesOf(animator)));
    }

    [Theory]
    [InlineData("""<next state="B" when="count >= 2"/>""", "2", "B")]
    [InlineData("""<next state="B" when="count >= 2"/>""", "1", "A")]
    [InlineData("""<next state="B" when="!isOpen and count != 0"/>""", "-1", "B")]
    [InlineData("""<next state="B" when="go"/><next state="C" when="isOpen == false"/>""", "0", "C")]
    public void RulesFollowTheParameters(string rules, string count, string state)
    {
        var animator = Make($"""<state name="A" loop="true" length="9">{rules}</state><state name="B"/><state name="C"/>""",
            $"int='count={count}' bool='isOpen' trigger='go'");
        _world.Step();
        Assert.Equal(state, animator.State);
    }

    [Fact]
    public void AStateThatEndsIsLeftAtItsEndAndATriggerWorksOnce()
    {
        var animator = Make("""
            <state name="Idle"><next state="Card" when="go"/></state>
            <state name="Card" length="0.1"><event at="0.05" call="Raise(rarity)"/><next state="Rare" when="rarity >= 4"/><next state="Idle" at="1"/></state>
            <state name="Rare" length="0.1"><next state="Idle"/></state>
            """, "int='rarity' trigger='go'");
        animator.Set("go");
        _world.Step();
        Assert.Equal("Card", animator.State);
        _world.Run(4);
        Assert.Equal(("Card", 4), (animator.State, animator.Get("rarity")));
        _world.Run(2);
        Assert.Equal("Rare", animator.State);
        _world.Run(8);
        Assert.Equal("Idle", animator.State);
    }

    [Fact]
    public void ATriggerMeansNowAndOtherConditionsTheEndOfTheState()
    {
        var animator = Make("""<state name="A" length="1"><next state="B" when="isOpen"/><next state="C" when="go"/></state>"""
            + """<state name="B"/><state name="C"/>""",
            "bool='isOpen=true' trigger='go'");
        _world.Run(10);
        Assert.Equal("A", animator.State);
        animator.Set("go");
        _world.Step();
        Assert.Equal("C", animator.State);
    }

    [Fact]
    public void OnlyWhatTheStateHasCurvesForIsWrittenAndRebindRestoresTheRest()
    {
        var animator = Make("""
            <state name="Idle"/>
            <state name="Slide" length="0.1"><curve move="0:0,0 0.1:10,0" scale="0:1 0.1:2"/>
                <curve of="Face" alpha="0:0 0.1:0.5" active="0:false 0.05:true"/></state>
            <state name="Turn" length="0.1"><curve turn="0:0 0.1:90"/></state>
            """);
        var item = animator.Object;
        var face = item.Find<Quad>("Face")!;
        item.LocalPosition = new Vector3(1, 2, 3);
        animator.Play("Slide");
        Assert.Equal((0, false), (face.color.A, face.Object.IsActive));
        _world.Run(6);
        Assert.Equal(0, Vector3.Distance(new Vector3(11, 2, 3), item.LocalPosition), 0.001f);
        Assert.Equal((0.5f, true), (face.color.A, face.Object.IsActive));

        animator.Play("Turn");
        face.color = Color.Black;
        _world.Run(6);
        Assert.Equal((90, 2, 1), (MathF.Round(item.LocalAngles.Z), MathF.Round(item.LocalScale.X, 3), face.color.A));

        animator.Rebind();
        Assert.Equal(("Idle", 1), (animator.State, item.LocalScale.X));
        Assert.Equal(0, Vector3.Distance(new Vector3(1, 2, 3), item.LocalPosition), 0.001f);
    }

    [Fact]
    public void ACrossFadeGoesOnFromWhatIsSeen()
    {
        var animator = Make("""
            <state name="A" length="1" loop="true"><curve move="0:0,0 1:60,0"/></state><state name="B"><curve move="0:0,10" scale="0:3"/></state>
            """);
        _world.Run(6);
        animator.CrossFade("B", 0.2f);
        Assert.Equal(6, animator.Object.LocalPosition.X, 0.001f);
        _world.Run(6);
        Assert.Equal(("B", 6, 5, 2), (animator.State, MathF.Round(animator.Object.LocalPosition.X, 3),
            MathF.Round(animator.Object.LocalPosition.Y, 3), MathF.Round(animator.Object.LocalScale.X, 3)));
        _world.Run(6);
        Assert.Equal(new Vector3(0, 10, 0), animator.Object.LocalPosition);
    }

    [Fact]
    public void ACrossFadeThatTurnsBackGoesOnFromTheSameLook()
    {
        var animator = Make("""<state name="A"><curve move="0:0,0"/></state><state name="B"><curve move="0:0,10"/></state>""");
        animator.CrossFade("B", 0.2f);
        _world.Run(3);
        animator.CrossFade("A", 0.4f);
        Assert.Equal(2.5f, animator.Object.LocalPosition.Y, 0.001f);
        _world.Run(3);
        Assert.Equal(1.25f, animator.Object.LocalPosition.Y, 0.001f);
        _world.Run(3);
        Assert.Equal(0, animator.Object.LocalPosition.Y, 0.001f);
    }

    [Fact]
    public void SwitchingTheObjectOnStartsAgainButTheComponentGoesOn()
    {
        var animator = Make("""<state name="A" length="1"/><state name="B" length="1"/>""");
        animator.Play("B");
        _world.Run(3);
        animator.enabled = false;
        _world.Run(30);
        animator.enabled = true;
        Assert.Equal(("B", 0.05f), (animator.State, MathF.Round(animator.Progress, 3)));
        animator.Object.IsActive = false;
        animator.Play("B");
        animator.Object.IsActive = true;
        Assert.Equal(("A", 0), (animator.State, animator.Progress));
    }

    [Fact]
    public void TimeFollowsTheScaleUnlessToldOtherwise()
    {
        var animator = Make("""<state name="A" length="1"/>""");
        _world.Clock.Scale = 0;
        _world.Run(6);
        animator.unscaled = true;
        _world.Run(6);
        Assert.Equal(0.1f, animator.Progress, 0.001f);
    }

    [Fact]
    public void NumbersOfComponentsMoveToo()
    {
        var animator = Make("""<state name="A" length="1"><curve Notebook.share="0:0 1:1" Notebook.isOpen="0:false 0.5:true step"/>"""
            + """<curve of="Face" Notebook.share="0:0"/></state>""");
        var notebook = animator.Object.Get<Notebook>()!;
        _world.Run(15);
        Assert.Equal((0.25f, false), (MathF.Round(notebook.share, 3), notebook.isOpen));
        _world.Run(20);
        Assert.True(notebook.isOpen);
        Assert.Contains("there is no 'Face Notebook.share' to animate", Assert.Single(_world.Log.Entries).Message);
    }

    [Fact]
    public void AStripShowsItsPicturesOneByOne()
    {
        World.The<Pictures>().Add(new ShapePicture("fx/hit", new SkiaSharp.SKSizeI(80, 10), static (_, _) => { }));
        var animator = Make("""<state name="A"/><state name="Hit"><curve of="Face" sprite="fx/hit 8@20"/></state>""");
        var face = animator.Object.Find<Quad>("Face")!;
        animator.Play("Hit");
        _world.Run(10);
        Assert.Equal(("fx/hit", 0.375f, 0.125f), (face.texture!.Name, face.Part.Left, face.Part.Width));
        Assert.Equal(0.4f, animator.Length, 0.001f);
        animator.Rebind();
        Assert.Equal((null, 0, 1), (face.texture, face.Part.Left, face.Part.Width));
    }

    [Theory]
    [InlineData("Show", 7, 0)]
    [InlineData("Gone", 0, 1)]
    [InlineData("destroy", 3, 1)]
    [InlineData("off", 3, 1)]
    public void ARoutineNeverWaitsInVain(string state, int steps, int warnings)
    {
        var animator = Make("""<state name="Idle"/><state name="Show" length="0.1"><next state="Idle"/></state>""");
        animator.Play("Show");
        var routine = new SceneObject("Other").Add<Notebook>().StartRoutine(Wait());
        _world.Run(2);
        if (state == "destroy")
            animator.Object.Destroy();
        if (state == "off")
            animator.Object.IsActive = false;
        int passed = 2;
        for (; !routine.IsCompleted && passed < 50; passed++)
            _world.Step();
        Assert.Equal((Math.Max(2, steps), warnings), (passed, _world.Log.Entries.Count));

        IEnumerator<Wait> Wait()
        {
            yield return Engine.Wait.Until(animator, state is "Gone" ? state : "Show");
        }
    }

    [Theory]
    [InlineData("<state name='A'><curve of='B' size='0:1'/></state>", "there is no curve 'size'")]
    [InlineData("<state name='A'><curve scale='0 1'/></state>", "'0' is neither a key such as 0.2:1 nor an easing word")]
    [InlineData("<state name='A'><curve color='0:golden'/></state>", "there is no colour 'golden'")]
    [InlineData("<state name='A'><next state='B'/></state>", "there is no state 'B'")]
    [InlineData("<state name='A' from='B'/>", "there is no state 'B'")]
    [InlineData("<state name='A'><next state='A' when='count > 1'/></state>", "'count > 1' asks for none of rarity")]
    [InlineData("<state name='A' length='0.1'><event at='0.2' call='Note(1)'/></state>", "'A' is over before its last event")]
    [InlineData("<state name='A'><event call='Object.Destroy'/></state>", "an event calls one method")]
    [InlineData("<state name='A'/><state name='A'/>", "there are two states 'A'")]
    public void MistakesInTheFileAreNamed(string line, string message)
    {
        var animator = Make($"\n{line}", "int='rarity=0'");
        Assert.Equal("A", animator.State);
        Assert.Contains(_world.Log.Entries, entry => entry.Message.StartsWith("States.xml:2: ") && entry.Message.Contains(message));
    }

    [Fact]
    public void StepsMakeNoGarbage()
    {
        var animator = Make("""
            <state name="A" length="0.1" loop="true"><curve move="0:0,0 0.1:10,0" color="0:#FF8080 0.1:white"/><curve of="Face" alpha="0:0 0.1:0.5"/>
                <next state="A" at="2" blend="0.1"/></state>
            """);
        _world.Run(60);
        Assert.Equal(0, Garbage.Of(() => _world.Run(60)));
        Assert.Equal("A", animator.State);
    }

    Animator Make(string states, string parameters = "")
    {
        _world.Templates.Use(typeof(Notebook).Assembly);
        _world.Templates.Add("States", Encoding.UTF8.GetBytes($"<states {parameters}>{states}</states>"));
        _world.Templates.Add(
            "Animated", """<object name="Animated"><Animator states="States"/><Notebook/><object name="Face"><Quad/></object></object>"""u8.ToArray());
        return _world.Templates.Copy("Animated").Get<Animator>()!;
    }

    static string NotesOf(Animator animator) => string.Join(' ', animator.Object.Get<Notebook>()!.Notes);
}

public class Notebook : Component
{
    public bool isOpen;

    public float share { get; set; }

    public List<string> Notes { get; } = [];

    [Callable]
    void Note(string text) => Notes.Add(text);

    [Callable]
    void Start(string state) => Object.Get<Animator>()!.Play(state);

    [Callable]
    void Raise(string parameter) => Object.Get<Animator>()!.Set(parameter, 4);
}
