/*
 * Gives widget tests a world with a canvas, and feeds it input without a real window. The helpers
 * take units and turn them into what the engine works with: boxes whose y grows upwards, and
 * events in pixels. Send puts events into the desktop's input and runs one step, so their effects
 * can be checked when it returns. Recorders attached by Record write what they hear into the one
 * list Calls.
 */
namespace Orvo.Engine.Tests;

/// <summary>A canvas of 320 × 480 units without a window, and a finger. Places count from its upper left corner.</summary>
sealed class TestScreen
{
    /// <summary>
    /// Pixels for each unit: the desktop's 640 × 960 pixels make the canvas of 320 × 480.
    /// </summary>
    const float Scale = 2;

    public TestScreen()
    {
        // The world already exists here, because property initializers run before this body.
        // World.The and new SceneObject rely on that, as neither is handed a world.
        World.The<Display>().Desktop = Desktop;
        Canvas = new SceneObject("Canvas");
        Canvas.Add<Canvas>();
        Input = World.The<Input>();
    }

    public World World { get; } = new();
    public NoWindow Desktop { get; } = new(640, 960);
    public SceneObject Canvas { get; }
    public Input Input { get; }

    /// <summary>What the recorders below have heard.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>An object with a picture, to point at.</summary>
    public SceneObject Add(string name, float left, float top, float width, float height, SceneObject? parent = null)
    {
        var item = new SceneObject(name, parent ?? Canvas);
        // The anchor (0, 1) is the parent's upper left corner, and top is negated because y grows
        // upwards. Without a parent given, that is the canvas.
        item.EnsureBox().Pin(new Vector2(0, 1), new Vector2(left, -top), new Vector2(width, height));
        item.Add<Image>();
        return item;
    }

    /// <summary>Makes it answer: "press", "click", "drag", "drop".</summary>
    public SceneObject Record(SceneObject item, string kinds)
    {
        foreach (string kind in kinds.Split(' '))
        {
            // Any word other than the first three gives a DropRecorder.
            Recorder recorder = kind switch
            {
                "press" => item.Add<PressRecorder>(),
                "click" => item.Add<ClickRecorder>(),
                "drag" => item.Add<DragRecorder>(),
                _ => item.Add<DropRecorder>(),
            };
            // All recorders share this list, so it also shows the order of calls between different
            // objects.
            recorder.Calls = Calls;
        }

        return item;
    }

    public void Down(float x, float y) => Send(InputEvent.PointerDown(Pixel(x, y)));

    public void Move(float x, float y) => Send(InputEvent.PointerMove(Pixel(x, y)));

    public void Up(float x, float y) => Send(InputEvent.PointerUp(Pixel(x, y)));

    public void Tap(float x, float y)
    {
        Down(x, y);
        Up(x, y);
    }

    /// <summary>
    /// Takes three steps, one for each event, so the press is handled before the move and the move
    /// before the release.
    /// </summary>
    public void Drag(float fromX, float fromY, float toX, float toY)
    {
        Down(fromX, fromY);
        Move(toX, toY);
        Up(toX, toY);
    }

    /// <summary>
    /// Events passed together are handled within the same single step; separate calls take a step
    /// each.
    /// </summary>
    public void Send(params InputEvent[] inputs)
    {
        foreach (var input in inputs)
            Desktop.Input.Add(input);
        World.Run(1);
    }

    static Vector2 Pixel(float x, float y) => new Vector2(x, y) * Scale;

    abstract class Recorder : Component
    {
        public List<string> Calls { get; set; } = [];

        protected void Note(string call) => Calls.Add($"{Object.Name}.{call}");
    }

    sealed class PressRecorder : Recorder, IPressable
    {
        public void OnPointerDown(Pointer pointer) => Note("down");

        public void OnPointerUp(Pointer pointer) => Note("up");
    }

    sealed class ClickRecorder : Recorder, IClickable
    {
        public void OnClick(Pointer pointer) => Note("click");
    }

    sealed class DragRecorder : Recorder, IDraggable
    {
        public void OnDragBegin(Pointer pointer) => Note("begin");

        public void OnDrag(Pointer pointer) => Note("drag");

        public void OnDragEnd(Pointer pointer) => Note("end");
    }

    sealed class DropRecorder : Recorder, IDropPlace
    {
        /// <summary>
        /// Needs an object that is still being dragged when the drop is heard. Dropping "Card" on
        /// "Bin" notes "Bin.drop(Card)".
        /// </summary>
        public void OnDrop(Pointer pointer) => Note($"drop({pointer.Dragged!.Name})");
    }
}
