namespace Orvo.Apps;

/// <summary>Shows that something is under way, and keeps the player from anything else until then. It is seen only after a moment: most things are quicker.</summary>
public sealed class SpinnerDialog : Dialog
{
    const string ContentTemplate = "Prefab/Common/Spinner";

    public static SpinnerDialog Create() => new SceneObject("SpinnerDialog").Add<SpinnerDialog>();

    public override void Show()
    {
        if (State == StateType.Idle)
            Content.Get<Animator>()!.Play("Come");
        base.Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Object.Get<Graphic>() is { } graphic)
            graphic.enabled = false;
        Object.SetParent(Content.Parent);
        Frame = FrameType.Frameless;
        CancelSound = "";
        Cancelable = false;
    }

    protected override SceneObject SetContent() => World.Templates.Copy(ContentTemplate);
}
