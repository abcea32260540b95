namespace Orvo.Engine;

/// <summary>Holds for the object and all below it.</summary>
public sealed class Group : Component, IBranchStyle
{
    /// <summary>At 0 the pointer goes through, too.</summary>
    public float alpha = 1;

    /// <summary>Off: the pointer goes through to what lies behind.</summary>
    public bool blocks = true;

    bool _interactable = true;

    /// <summary>Off: buttons and other controls look and act disabled.</summary>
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
