namespace Orvo.Battle;

/// <summary>The parts of the view that shows a support card.</summary>
readonly struct SupportCardInfo(SceneObject view)
{
    public SceneObject Obj => view;

    public Animator Anim { get; } = view.Get<Animator>()!;

    public Text Title { get; } = view.Find<Text>("SupportSkillPanel/Title")!;

    public Text Detail { get; } = view.Find<Text>("SupportSkillPanel/Text")!;

    /// <summary>The colour of whoever plays it.</summary>
    public Image Side { get; } = view.Find<Image>("SupportSkillPanel/Side")!;

    public Image CardFront { get; } = view.Find<Image>("Card")!;

    /// <summary>The light behind it.</summary>
    public Image CardBack { get; } = view.Find<Image>("CardBack")!;
}
