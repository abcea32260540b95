namespace Orvo.Editors;

using Ixtrel;
using Orvo.Apps;

/// <summary>A dialog that is as high as its column of rows, and scrolls where the window is too low for that.</summary>
sealed class EditorDialog : Dialog
{
    /// <summary>The height that the window keeps for the title bar and a margin.</summary>
    const float RoomAround = 64;

    const float FrameWidth = 2;

    [At("Scroll")]
    public SceneObject scroll = null!;

    [At("Scroll/Content")]
    public Column rows = null!;

    /// <summary>The answers below the rows. They stay in view while the rows scroll.</summary>
    [At("Buttons")]
    public SceneObject buttons = null!;

    /// <summary>Whether clicks count. They don't from the moment that the dialog begins to leave.</summary>
    public bool TakesInput => IsOpen;

    /// <summary>The object of that name, wherever it lies in the dialog.</summary>
    public SceneObject this[string name] => Object.FindBelow(name)!;

    /// <summary>Gives a button its action. A dialog on its way out answers no more clicks.</summary>
    public Button Bind(SceneObject item, Action action, params string[] sounds)
    {
        var button = item.Get<Button>()!;
        button.onClick.Add(() =>
        {
            if (!IsOpen)
                return;
            foreach (string sound in sounds)
                AudioManager.Play(sound, -1);
            action();
        });
        return button;
    }

    public Button Bind(string name, Action action, params string[] sounds) => Bind(this[name], action, sounds);

    protected override void OnLateUpdate()
    {
        float below = buttons.IsActive ? buttons.Box!.Height : FrameWidth;
        float height = Math.Min(rows.PreferredHeight(scroll.Box!.Width) + below, World.The<Display>().Layout.Height - RoomAround);
        if (height == ContentSize.Y)
            return;
        ContentSize = ContentSize with { Y = height };
        scroll.Box.OffsetMin = scroll.Box.OffsetMin with { Y = below };
    }
}
