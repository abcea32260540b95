namespace Orvo.Shop;

/// <summary>Kinetic scrolling for pages without a scroll view: the object moves up and down with the pointer, and runs on when it is let go.</summary>
public sealed class PanelScroll : Component, IRollable
{
    /// <summary>The way that a notch of the wheel gives. With the usual reduction it runs on for about forty units.</summary>
    const float WheelStep = 4;

    public float m_SpeedDrag = 0.5f;

    /// <summary>The number by which the way of one step is divided in the next.</summary>
    public float reduction = 1.1f;

    /// <summary>The lowest place of the object.</summary>
    public float m_UpperLimit;

    /// <summary>The highest place of the object.</summary>
    public float m_LowerLimit = 1000;

    public bool m_ControlFlag = true;

    Vector2 mousePos;
    float m_Scroll;

    [Callable]
    public void CanControl(bool flag) => m_ControlFlag = flag;

    /// <summary>Does nothing. The limits are kept in every step, but templates may call this.</summary>
    [Callable]
    public void Limit()
    {
    }

    bool IRollable.OnRoll(Vector2 notches)
    {
        m_Scroll -= notches.Y * WheelStep;
        return true;
    }

    protected override void OnUpdate()
    {
        if (!m_ControlFlag)
            return;
        var pointer = World.The<Input>().Pointer;
        var place = Object.Box!.AnchoredPosition;
        if (pointer.Phase == PointerPhase.Began)
            mousePos = pointer.Point;
        if (pointer.IsDown && (pointer.Pressed == null || pointer.Pressed.Root == Object.Root)) // not in a menu or the chat above the page
        {
            m_Scroll = (pointer.Point.Y - mousePos.Y) * m_SpeedDrag;
            place.Y += m_Scroll;
            mousePos = pointer.Point;
        }

        m_Scroll /= reduction;
        place.Y += m_Scroll;
        if (place.Y < m_UpperLimit)
            place = new Vector2(0, m_UpperLimit);
        else if (place.Y > m_LowerLimit)
            place = new Vector2(0, m_LowerLimit);
        Object.Box.AnchoredPosition = place;
    }
}
