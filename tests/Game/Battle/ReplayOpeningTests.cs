namespace Orvo.Battle.Tests;

using System.Globalization;

/// <summary>Whoever watches a battle again sees what he saw at first, step by step: nothing is left of the fight, and nothing is missing.</summary>
public sealed class ReplayOpeningTests
{
    /// <summary>How far two places or colours may be apart and still look alike.</summary>
    const float Nearly = 0.05f;

    /// <param name="battle">The name of a sample, or the number of a fight between rivals.</param>
    /// <param name="turns">Each of them gives way to another replay.</param>
    [Theory]
    [InlineData("fight", 2, 7)]
    [InlineData("defend", 6)]
    [InlineData("partner", 4)]
    [InlineData("crowd", 3, 10)]
    [InlineData("results", 3)]
    [InlineData("skills", 8, 40)]
    [InlineData("weapons1", 7, 11, 23, 24)] // emblems, then lasers
    [InlineData("1", 4, 12)] // a blast, then a fallen leader
    [InlineData("4", 14)]
    [InlineData("15", 17)] // the shadow of a late ally
    public void ItIsLikeTheFirst(string battle, params int[] turns)
    {
        using var player = Begin(battle);
        var first = Watch(player);
        Assert.All(turns, turn =>
        {
            ReplayAt(player, turn);
            Compare(first, Watch(player));
        });
        player.World.AssertNoErrors();
    }

    /// <summary>A press on the screen cuts panels short, and with them what they have begun.</summary>
    [Theory]
    [InlineData("defend")]
    [InlineData("1")]
    public void ItIsLikeTheFirstAfterAHurriedOne(string battle)
    {
        using var player = Begin(battle);
        var first = Watch(player);
        ReplayAt(player, turn: 1);
        var input = World.The<Display>().Desktop.Input;
        var middle = new Vector2(270, 480);
        input.Add(InputEvent.PointerMove(middle));
        input.Add(InputEvent.PointerDown(middle));
        player.Until(() => player.Battle.Turn == 1);
        input.Add(InputEvent.PointerUp(middle));
        ReplayAt(player, turn: 2);
        Compare(first, Watch(player));
    }

    static BattlePlayer Begin(string battle) =>
        new(int.TryParse(battle, CultureInfo.InvariantCulture, out int seed) ? BattlePlayer.Samples.Fight(seed) : BattlePlayer.Samples.Show(battle), speed: 0);

    /// <summary>Hurries to a turn, and asks for the replay that comes in its place.</summary>
    static void ReplayAt(BattlePlayer player, int turn)
    {
        player.Battle.speedSlider.value = ReplaySpeed.Fastest;
        player.Until(() => player.Battle.Turn == turn);
        player.Battle.speedSlider.value = 0;
        player.Battle.ReplayStart();
        player.Until(() => player.Battle.Turn < 0);
    }

    /// <summary>Takes down all that is seen, in each step from the first picture to the fight. From there on chance has a hand in it.</summary>
    static List<Dictionary<string, Sight>> Watch(BattlePlayer player)
    {
        var steps = new List<Dictionary<string, Sight>>();
        player.Until(() => player.Battle.Turn == (int)BattleManager.BattleState.Prepare_Cutin);
        player.Until(() =>
        {
            bool isOver = player.Battle.Turn == 1;
            if (!isOver)
                steps.Add(SeenIn(player.World));
            return isOver;
        });
        return steps;
    }

    static void Compare(List<Dictionary<string, Sight>> first, List<Dictionary<string, Sight>> second)
    {
        Assert.Equal(first.Count, second.Count);
        for (int step = 0; step < first.Count; step++)
        {
            foreach (string name in first[step].Keys.Union(second[step].Keys))
            {
                var before = first[step].GetValueOrDefault(name);
                var after = second[step].GetValueOrDefault(name);
                if (before == null || after == null || !before.IsLike(after))
                    Assert.Fail($"In step {step} {name} is not as it was.\nbefore: {before}\nnow: {after}");
            }
        }
    }

    static Dictionary<string, Sight> SeenIn(World world)
    {
        var visible = new VisibleObjects();
        visible.Collect(world, World.The<Display>().Layout.Area);
        var seen = new Dictionary<string, Sight>();
        foreach (var camera in visible.Cameras)
        {
            if (camera.layers.Length == 0)
                Add(camera, "", Color.White, camera.fieldOfView);
        }

        foreach (ref readonly var item in visible.Renderers)
        {
            float opacity = visible.BranchOf(item).Opacity;
            switch (item.Renderer)
            {
                case Particles { loop: false } fire: // how long each spark lives is left to chance
                    if (fire.Object.Parent == null || fire.Object.Name == "LeaderDown")
                        Add(fire, "", fire.color, opacity);
                    break;
                case Text3D text: Add(text, text.text, text.color, opacity * text.GetNumber("_Alpha")); break;
                case SurfaceRenderer surface: Add(surface, $"{surface.texture?.Name} {surface.material}", surface.color, opacity * surface.GetNumber("_Alpha")); break;
                case Text text: Add(text, text.text, text.color, opacity); break;
                case Image image: Add(image, $"{image.sprite?.Name}", image.color, opacity); break;
            }
        }

        return seen;

        void Add(Component part, string look, Color color, float opacity)
        {
            if (color.A * opacity < Nearly)
                return;
            string name = $"{part.Object.Path} ({part.GetType().Name})";
            while (seen.ContainsKey(name))
                name += "'";
            seen.Add(name, new Sight(look, new Vector4(color.R, color.G, color.B, color.A * opacity), part.Object.Matrix));
        }
    }

    sealed record Sight(string Look, Vector4 Color, Matrix4x4 Place)
    {
        public bool IsLike(Sight other) => Look == other.Look && Vector4.Distance(Color, other.Color) < Nearly
            && Enumerable.Range(0, 4).All(row => Vector4.Distance(Place.GetRow(row), other.Place.GetRow(row)) < Nearly);

        public override string ToString() => $"{Look} {Color} at {Place.Translation}";
    }
}
