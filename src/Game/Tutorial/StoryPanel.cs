namespace Orvo.Tutorial;

using TextWriter = Orvo.Utils.TextWriter;

/// <summary>The guide, and the panel in which the story is typed.</summary>
public sealed class StoryPanel : Component
{
    /// <summary>The colour of speech.</summary>
    public static readonly Color TEXT_COLOR_01 = Color.White;

    /// <summary>The colour of hints.</summary>
    public static readonly Color TEXT_COLOR_02 = new(0.992f, 0.9647f, 0.5176f, 1);

    public Image Sorvinne = null!, Sorvinne02 = null!;
    public SceneObject DialogObj = null!, DialogButtonObj = null!;

    /// <summary>The dusk that darkens the scenery behind the dialogue, and comes and goes with it.</summary>
    public SceneObject Dusk = null!;

    public Text DialogText = null!;
    public TextWriter DialogTextWriter = null!;
    public Text speaker = null!;

    /// <summary>The mark that shows that a tap goes on.</summary>
    public SceneObject tapMark = null!;

    string _guide = "", _soldier = "", _hint = "";

    public bool ShowsGuide => Sorvinne.enabled || Sorvinne02.enabled;

    internal void Initialize(TutorialTexts texts)
    {
        _guide = texts.Label("speaker_guide");
        _soldier = texts.Label("speaker_soldier");
        _hint = texts.Label("speaker_hint");
    }

    /// <param name="index">The guide's picture, 1 or 2; any other number changes nothing.</param>
    public void SwitchSorvinne(int index)
    {
        if (index is not (1 or 2))
            return;
        Sorvinne.enabled = index == 1;
        Sorvinne02.enabled = index == 2;
    }

    /// <param name="y">The height of the button. Without a height or a size it keeps its own.</param>
    public void ShowButton(string label, float? y, Vector2? size, Action onClick)
    {
        var box = DialogButtonObj.Box!;
        box.Size = size ?? box.Size;
        box.AnchoredPosition = y is { } height ? new Vector2(0, height) : box.AnchoredPosition;
        DialogButtonObj.IsActive = true;
        DialogButtonObj.SetText("Text", label);
        DialogButtonObj.Get<Button>()!.ReplaceHandlers(onClick);
    }

    public void AlignTopLeft() => DialogText.align = new Alignment(0, 0);

    /// <summary>Moves the text up for languages that need a line more above the button.</summary>
    public void MakeRoomFor(string language)
    {
        if (language is "de" or "fr")
            DialogText.Object.Box!.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>Shows who speaks, and whether a tap goes on. Who speaks follows from what is shown, so it is right wherever the story resumes.</summary>
    public void ShowCues(bool awaitsTap)
    {
        speaker.text = DialogText.color == TEXT_COLOR_02 ? _hint : ShowsGuide ? _guide : _soldier;
        speaker.Object.Parent!.IsActive = DialogText.PreferredWidth > 0;
        tapMark.IsActive = awaitsTap;
    }
}
