namespace Orvo.Engine;

/// <summary>Fades or switches off the object and all below it.</summary>
public sealed class Group : Component, IBranchStyle
{
    /// <summary>The opacity. At 0 the pointer goes through, too.</summary>
    public float alpha = 1;

    /// <summary>Whether it stops the pointer. If not, that reaches what lies behind.</summary>
    public bool blocks = true;

    bool _interactable = true;

    /// <summary>Whether the controls in it react. If not, they look disabled.</summary>
    public bool interactable
    {
        get => _interactable;
        set
        {
            if (value == _interactable)
                return;
            _interactable = value;
            if (!IsCreated)
                return;
            foreach (var control in Object.All<Control>())
                control.ShowState();
        }
    }

    void IBranchStyle.Style(ref Branch branch) => branch.Opacity *= alpha;
}
