namespace Orvo.Engine;

/// <summary>Measures what thousands of sprites cost, each a scene object that moves, turns, changes colour and has an order.</summary>
public static class SpriteBench
{
    const int Sprites = 5000, Steps = 600;

    /// <summary>Lets a world of its own take some hundred steps. The time in the graphics driver doesn't count.</summary>
    /// <returns>The milliseconds a step, and for comparison those of a loop which only writes the same corners.</returns>
    public static (double Layer, double Loop) Run(GameWindow window)
    {
        using var world = new World(seed: 1);
        World.The<Display>().Desktop = window;
        using var drawer = new Drawer(window, static _ => { });
        new SceneObject("Camera").Add<Camera>().size = 100;
        var picture = new StoredPicture("Sprite", new SKSizeI(16, 16), static () => new SKBitmap(16, 16));
        for (int i = 0; i < Sprites; i++)
        {
            var sprite = new SceneObject("Sprite").Add<MovingSprite>();
            sprite.Number = i;
            sprite.texture = picture;
        }

        drawer.DrawComplete(world);

        double layer = Enumerable.Range(0, Steps).Min(_ => Timing.OfFrame(world, drawer, window));
        var corners = new Corners[Sprites];
        int step = 0;
        return (layer, Timing.Best(Steps, () => Write(corners, step++)));
    }

    static void Write(Corners[] corners, int step)
    {
        for (int i = 0; i < corners.Length; i++)
        {
            var place = Rotations.MatrixOf(MovingSprite.PositionOf(i, step), MovingSprite.RotationOf(i, step), Vector3.One);
            corners[i].Place(place, -1, 1, 1, -1);
            corners[i].Paint(new SKRect(0, 0, 1, 1), MovingSprite.ColorOf(i, step).ToTint());
        }
    }

    sealed class MovingSprite : Quad
    {
        public int Number { get; set; }

        public static Vector3 PositionOf(int number, long step) => new((number % 100) - 50 + step % 20 * 0.1f, number / 100 - 25, number % 7);

        public static Quaternion RotationOf(int number, long step) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, number + step * 0.05f);

        public static Color ColorOf(int number, long step) => new(number % 5 / 5f, step % 60 / 60f, 1, 0.8f);

        protected internal override void OnUpdate()
        {
            long step = Clock.Step;
            Object.LocalPosition = PositionOf(Number, step);
            Object.LocalRotation = RotationOf(Number, step);
            color = ColorOf(Number, step);
            order = Number % 11;
        }
    }
}
