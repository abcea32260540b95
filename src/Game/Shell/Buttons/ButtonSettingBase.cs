namespace Orvo.Controllers.ButtonSetting;

/// <summary>A button of the bars and menus, with the marks that it can carry.</summary>
public abstract class ButtonSettingBase : Component
{
    const string Data = "Prefab/Controllers/ButtonSettingData";

    /// <summary>The light that lies over the button.</summary>
    public Image? selected;

    /// <summary>The shape of the light while it blinks, so that the button is not taken for the chosen one.</summary>
    public Picture? blinking;

    /// <summary>The badge that is seen while there is something new, also by those who don't notice the light.</summary>
    public SceneObject? badge;

    StateFlagType _state, _shown;
    ButtonSettingData _data = null!;

    /// <summary>The seconds since the last mark was set. A new button has no light that would still fade.</summary>
    double _time = 1;

    /// <summary>Whether something new waits behind the button.</summary>
    public bool Notification
    {
        get => (_state & StateFlagType.Notification) != 0;
        set => Mark(StateFlagType.Notification, value);
    }

    /// <summary>Whether something is wrong behind the button.</summary>
    public bool Warning
    {
        get => (_state & StateFlagType.Warning) != 0;
        set => Mark(StateFlagType.Warning, value);
    }

    public bool IsSelected
    {
        get => (_state & StateFlagType.Selected) != 0;
        set => Mark(StateFlagType.Selected, value);
    }

    public Button Button { get; private set; } = null!;

    protected override void OnCreated()
    {
        _data = World.Templates.Data<ButtonSettingData>(Data)!;
        Button = Object.Get<Button>()!;
    }

    protected override void OnUpdate()
    {
        var marks = Button.interactable ? _state : _state & StateFlagType.Selected; // a locked button must not call
        badge.Live?.IsActive = (marks & StateFlagType.Notification) != 0;
        if (!selected.Exists)
            return;
        bool blinks = !IsSelected && marks != StateFlagType.Default;
        selected.Override = blinks ? blinking : null;
        if (!blinks || marks != _shown || Clock.IsBeat)
            selected.color = _data.ColorAt(marks, _time, Button.fade);
        _shown = marks;
        _time += Clock.RealDelta;
    }

    /// <summary>Chooses the button or not. One without a light can't be chosen.</summary>
    protected void Select(bool isSelected = true)
    {
        if (!selected.Exists || isSelected == IsSelected)
            return;
        IsSelected = isSelected;
        World.The<Input>().NoteChange(Object); // the button that opens has become the one that closes
    }

    protected void Deselect() => Select(false);

    void Mark(StateFlagType flag, bool isOn)
    {
        _state = isOn ? _state | flag : _state & ~flag;
        if (isOn)
            _time = 0;
    }
}
