namespace Orvo.Engine;

/// <summary>Is on or off, and changes at each click. Toggles of a group exclude each other.</summary>
public sealed class Toggle : Control, IClickable
{
    /// <summary>The part that is seen only while the toggle is on.</summary>
    [At("On")]
    public SceneObject? on;

    /// <summary>The part that is seen only while the toggle is off.</summary>
    [At("Off")]
    public SceneObject? off;

    /// <summary>Raised when it is switched, also by code.</summary>
    public readonly Event<bool> onChanged = new();

    ToggleGroup? _group;
    bool _isOn;

    /// <summary>The group to which the toggle belongs. When the template names none, it is the one that the toggle lies in, if any.</summary>
    public ToggleGroup? group
    {
        get => _group;
        set
        {
            _group?.Toggles.Remove(this);
            _group = value;
            if (IsCreated)
                value?.Toggles.Add(this);
        }
    }

    public bool isOn
    {
        get => _isOn;
        set
        {
            if (value == _isOn)
                return;
            _isOn = value;
            if (!IsCreated)
                return;
            if (value && group.Exists)
                group.Choose(this);
            ShowState();
            onChanged.Raise(value);
        }
    }

    protected override bool IsChosen => _isOn;

    void IClickable.OnClick(Pointer pointer)
    {
        if (!IsInteractable || (_isOn && group is { mayBeEmpty: false }))
            return;
        PlaySound();
        isOn = !isOn;
    }

    protected internal override void OnCreated() => group = _group ?? Object.Above<ToggleGroup>();

    protected internal override void OnDestroyed() => group?.Toggles.Remove(this);

    protected internal override void ShowState()
    {
        base.ShowState();
        if (on.Exists)
            on.IsActive = _isOn;
        if (off.Exists)
            off.IsActive = !_isOn;
    }
}
