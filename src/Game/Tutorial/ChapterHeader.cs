namespace Orvo.Tutorial;

/// <summary>The head of the prologue, with a mark for each of its five chapters.</summary>
public sealed class ChapterHeader : Component
{
    static readonly Color TEXT_COLOR_03 = new(0.682352f, 0.921568f, 1, 1);
    static readonly Vector2[] twinklePos = [new(-43.1f, -11), new(-21.3f, -11), new(0.2f, -11), new(22.6f, -11), new(44.1f, -11)];

    public Text[] ProgressTextArray = [];
    public Animator TwinkleAnim = null!;

    /// <summary>The light behind the mark of the current chapter.</summary>
    public SceneObject current = null!;

    /// <summary>The shadow of the current chapter's mark.</summary>
    public Shadow shadow;

    /// <summary>The current chapter, counted from 0.</summary>
    public int Chapter { get; private set; }

    internal void Initialize(TutorialTexts texts)
    {
        Object.SetText("Title", texts.Label("text_prologue"));
        Object.SetText("Prologue/Text", texts.Label("area_name"));
    }

    /// <param name="flag">Whether the chapter begins now, with a sparkle.</param>
    public void ProgressEpisode(int num, bool flag)
    {
        Chapter = num;
        foreach (var (index, mark) in ProgressTextArray.Index())
        {
            mark.color = index == num ? TEXT_COLOR_03 : StoryPanel.TEXT_COLOR_01;
            mark.shadow = index == num ? shadow : default;
        }
        current.Box!.AnchoredPosition = twinklePos[num];
        if (!flag)
            return;
        TwinkleAnim.Object.Box!.AnchoredPosition = twinklePos[num];
        TwinkleAnim.Restart("Twinkle");
    }
}
