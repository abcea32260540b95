namespace Orvo.Engine;

/// <summary>The base of buttons, toggles and the like, which can be pressed, disabled and chosen, and show it.</summary>
public abstract class Control : Component, IPressable, ISelectable, IHoverable
{
    /// <summary>The sound that is played at each use.</summary>
    public string sound = "";

    /// <summary>The seconds in which it changes from one look to another.</summary>
    public float fade = 0.08f;

    /// <summary>The scale of the control while it is pressed.</summary>
    public float pressedScale = 0.97f;

    /// <summary>The picture that the image beside it shows while it is pressed.</summary>
    public Picture? pressed;

    /// <summary>The picture that it shows while it is disabled.</summary>
    public Picture? disabled;

    /// <summary>The picture that it shows while it is chosen.</summary>
    public Picture? chosen;

    /// <summary>The colour of the texts and icons in it while it is disabled.</summary>
    public Color? disabledColor;

    /// <summary>The colour of the texts and icons in it while it is chosen.</summary>
    public Color? chosenColor;

    bool _interactable = true, _isHeld, _isLit;

    /// <summary>The part of the way that the control is pressed in, from 0 to 1.</summary>
    float _press;
    Vector3 _restingScale;
    Vector2 _restingPivot;

    /// <summary>Whether the control reacts. If not, it looks disabled.</summary>
    public bool interactable
    {
        get => _interactable;
        set
        {
            _interactable = value;
            ShowState();
        }
    }

    /// <summary>Whether it looks disabled and still reacts: for a control whose use says why it is grey.</summary>
    public bool looksDisabled
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// <summary>Whether neither the control nor a group round it is switched off.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!_interactable)
                return false;
            for (var item = Object; item != null; item = item.Parent)
            {
                if (item.Get<Group>() is { interactable: false })
                    return false;
            }

            return true;
        }
    }

    /// <summary>Whether the player's finger is on it.</summary>
    public bool IsHeld => _isHeld;

    protected virtual bool IsChosen => false;

    protected virtual Cursor Cursor => Cursor.Hand;

    /// <summary>The part of the control that lights up under the pointer.</summary>
    protected virtual SceneObject LitPart => Object;

    /// <summary>Whether it is as large as a screen. Then it is the ground behind a dialog, or leads on wherever one clicks: nothing to point at.</summary>
    bool IsBackdrop => Object.Box is { Width: >= ScreenLayout.Width * 0.9f, Height: >= ScreenLayout.Width };

    Cursor IHoverable.OnHover(Pointer pointer)
    {
        Light(IsInteractable && !IsBackdrop);
        return _isLit ? Cursor : Cursor.Arrow;
    }

    void IHoverable.OnHoverEnd() => Light(false);

    void IPressable.OnPointerDown(Pointer pointer)
    {
        if (!IsInteractable)
            return;
        _isHeld = true;
        OnHeld(pointer);
    }

    void IPressable.OnPointerUp(Pointer pointer) => Release();

    /// <summary>Called when the pointer goes down on it, and it may react.</summary>
    protected virtual void OnHeld(Pointer pointer)
    {
    }

    /// <summary>Called when it is let go, or goes away under the pointer.</summary>
    protected virtual void OnReleased()
    {
    }

    protected internal override void OnStart() => TouchArea.Ensure(Object);

    protected internal override void OnEnabled() => ShowState();

    protected internal override void OnDisabled()
    {
        Release();
        Press(0);
        Light(false);
        World.The<Input>().Deselect(Object);
    }

    protected internal override void OnAnimate()
    {
        if (!_isHeld && _press == 0)
            return;
        float goal = _isHeld && World.The<Input>().Pointer.IsOver(Object) ? 1 : 0;
        float step = fade > 0 ? Clock.RealDelta / fade : 1;
        Press(_press < goal ? Math.Min(goal, _press + step) : Math.Max(goal, _press - step));
    }

    protected void PlaySound()
    {
        if (sound.Length > 0)
            World.The<ControlSounds>().Play(sound);
    }

    /// <summary>Shows whether it is pressed, disabled or chosen.</summary>
    protected internal virtual void ShowState()
    {
        if (!IsRunning)
            return;
        var picture = IsChosen ? chosen : _press > 0 ? pressed : null;
        var color = IsChosen ? chosenColor : null;
        if (looksDisabled || !IsInteractable)
        {
            picture = disabled ?? picture;
            color = disabledColor ?? color;
        }

        Object.Get<Image>()?.Override = picture;
        SetStateColor(Object, color);
    }

    void Release()
    {
        if (!_isHeld)
            return;
        _isHeld = false;
        OnReleased();
    }

    void Light(bool isLit)
    {
        if (isLit == _isLit)
            return;
        _isLit = isLit;
        LitPart.Get<Graphic>()?.IsLit = isLit;
        LightPictures(LitPart, isLit);
    }

    /// <summary>Lights the pictures in the control, too, since one may cover all of its own.</summary>
    static void LightPictures(SceneObject item, bool isLit)
    {
        foreach (var child in item.ChildList)
        {
            if (child.Get<Control>() != null)
                continue;
            if (child.Get<Image>() is { } image)
                image.IsLit = isLit && image is { sprite: not null, color.A: > 0 };
            LightPictures(child, isLit);
        }
    }

    void Press(float press)
    {
        if (press == _press)
            return;
        if (_press == 0)
            Hold();
        bool isOtherState = press == 0 || _press == 0;
        _press = press;
        Object.LocalScale = _restingScale * float.Lerp(1, pressedScale, press);
        if (press == 0)
            Object.Box?.SetPivot(_restingPivot);
        if (isOtherState)
            ShowState();
    }

    /// <summary>Lets it shrink about its middle, wherever it is pinned.</summary>
    void Hold()
    {
        _restingScale = Object.LocalScale;
        if (Object.Box is not { } box)
            return;
        _restingPivot = box.Pivot;
        box.SetPivot(new Vector2(0.5f));
    }

    /// <summary>Gives texts and icons a colour. Controls inside of it look after themselves.</summary>
    static void SetStateColor(SceneObject item, Color? color)
    {
        for (int i = 0; i < item.Children.Count; i++)
        {
            var child = item.Children[i];
            if (child.Get<Control>() != null)
                continue;
            if (child.Get<Graphic>() is { } graphic)
                graphic.StateColor = color;
            SetStateColor(child, color);
        }
    }
}
