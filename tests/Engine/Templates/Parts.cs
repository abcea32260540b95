/*
 * Supplies small components and data types whose fields template files fill and whose methods they
 * call. `Label` logs its own creation and enabling in `Calls`, `Lever` offers events to bind, and
 * `Panel` mixes the kinds of field that a file can set.
 */
namespace Orvo.Engine.Tests;

// What files of these tests may name.
public class Label : Component
{
    public string text = "", page = "";
    public int size = 12;
    public Side align;

    public List<string> Calls { get; } = [];

    [Callable]
    public void Show(string text) => this.text = text;

    [Callable]
    void Hide() => text = "";

    public void Secret()
    {
    }

    protected internal override void OnCreated() => Calls.Add("created");

    protected internal override void OnEnabled() => Calls.Add("enabled");
}

public enum Side { Left, Center, Right }

public class Lever : Component
{
    public readonly Event onPull = new();
    public readonly Event<string> onNamed = new();
}

public class Panel : Component
{
    public Label title = null!;
    public SceneObject? frame;
    [At("Frame/Lever")] public Lever lever = null!;
    public Label[] rows = [];
    public List<Entry> entries = [];
    public Template? row;
    public Tuning? tuning;

    /// <summary>
    /// Set by `OnCreated` alone, so it tells whether `title` and its text were already filled in at
    /// that moment.
    /// </summary>
    public string titleWhenCreated = "";

    protected internal override void OnCreated() => titleWhenCreated = title?.text ?? "";
}

public class Entry
{
    public string name = "";
    public float[] values = [];
    public Label? label;
}

public class Tuning
{
    public float duration;
    public Entry? first;
}
