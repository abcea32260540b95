namespace Orvo.Gallery;

using System.Numerics;
using Orvo.Engine;

/// <summary>36 cards on two platforms that hover and strike, seen by a camera that turns round them.</summary>
sealed class SampleBoard : Component
{
    const int Columns = 6, Rows = 3;

    static readonly string[] Cards = ["1001", "1002", "1003", "1004", "1005", "1006", "1007", "1008", "1009", "1010", "1011", "1012", "1013", "1014", "1015", "1016", "1017", "1018"];

    readonly List<SceneObject> _cards = [];
    Camera _camera = null!;

    protected override void OnCreated()
    {
        _camera = new SceneObject("Main Camera", Object).Add<Camera>();
        _camera.fieldOfView = 60;
        var sky = Picture("Sky", _camera.Object, "2DImage/Battle/Background/BattleBg007");
        sky.size = new Vector2(34, 60);
        sky.order = -100;
        sky.Object.LocalPosition = new Vector3(0, 0, 50);

        BuildSide("Enemy", new Color(1, 0.35f, 0.3f), 0);
        BuildSide("Own", new Color(0.3f, 0.65f, 1), 180);
        Strike(_cards[7], _cards[25]);
    }

    protected override void OnLateUpdate()
    {
        float time = (float)Clock.Time;
        for (int i = 0; i < _cards.Count; i++)
            _cards[i].LocalPosition = _cards[i].LocalPosition with { Y = 0.75f + 0.06f * MathF.Sin(time * 2 + i) };

        float turn = 0.25f * MathF.Sin(time * 0.5f);
        _camera.Object.Position = new Vector3(10.5f * MathF.Sin(turn), 8.5f, -10.5f * MathF.Cos(turn));
        _camera.Object.LookAt(new Vector3(0, -0.5f, 0));
    }

    void BuildSide(string name, Color color, float turn)
    {
        var side = new SceneObject(name, Object) { LocalTurn = new Vector3(0, turn, 0) };
        for (int i = 0; i < Columns * Rows; i++)
        {
            var place = new Vector3((i % Columns - 2.5f) * 1.25f, 0, 1 + i / Columns * 1.45f);
            var cell = Picture("Cell", side, null);
            cell.size = new Vector2(1.18f, 1.36f);
            cell.color = color with { A = 0.25f };
            cell.order = -10;
            cell.Object.LocalPosition = place;
            cell.Object.LocalTurn = new Vector3(90, 0, 0);

            var card = new SceneObject($"Card{i}", side) { LocalPosition = place, LocalTurn = new Vector3(0, -turn, 0) };
            card.Add<DepthGroup>();
            _cards.Add(card);
            Picture("Face", card, $"card/chara/{Cards[i][..^1]}/{Cards[i]}_m").size = new Vector2(0.98f, 1.4f);
            if (i % 5 == 2)
                AddCount(card, i);
        }
    }

    static void AddCount(SceneObject card, int count)
    {
        var text = new SceneObject("Stack", card).Add<Text3D>();
        (text.text, text.size, text.outline, text.align) = ($"×{count}", 0.34f, new Outline(0.02f, Color.Black), new Alignment(1, 1));
        text.Object.LocalPosition = new Vector3(0.44f, -0.66f, -0.01f);
    }

    /// <summary>A blade that swings from one card, and sparks where it meets the other.</summary>
    void Strike(SceneObject from, SceneObject to)
    {
        var arm = new SceneObject("Blade", from);
        arm.Add<Swing>();
        var trail = arm.Add<Trail>();
        (trail.foot, trail.tip, trail.time, trail.order) = (new Vector3(0, 0.3f, 0), new Vector3(0, 1.7f, 0), 0.22f, 5);
        trail.texture = World.The<Pictures>()["2DImage/Battle/Effect/VosselBlueEffect"];

        var sparks = new SceneObject("Sparks", to) { IsActive = false }.Add<Particles>();
        sparks.material = "Additive";
        sparks.texture = World.The<Pictures>()["fx/glow"];
        (sparks.order, sparks.rate, sparks.loop, sparks.color) = (6, 90, true, new Color(1, 0.8f, 0.45f));
        (sparks.speed, sparks.life, sparks.size) = (new Vector2(1, 4), new Vector2(0.3f, 0.7f), new Vector2(0.1f, 0.22f));
        (sparks.gravity, sparks.stretch) = (new Vector3(0, -5, 0), 0.04f);
        sparks.Object.IsActive = true;
    }

    static Quad Picture(string name, SceneObject parent, string? picture)
    {
        var quad = new SceneObject(name, parent).Add<Quad>();
        if (picture != null)
            quad.texture = World.The<Pictures>()[picture];
        return quad;
    }

    sealed class Swing : Component
    {
        protected override void OnUpdate() => Object.LocalTurn = new Vector3(-30, 0, 130 * MathF.Sin((float)Clock.Time * 5));
    }
}
