namespace Orvo.Shop;

/// <summary>Moves its own object up and down with the pointer, and lets it run on: for pages without a scroll view.</summary>
public sealed class PanelScroll : Component, IRollable
{
    /// <summary>With the usual reduction, a notch of the wheel runs on for about forty units.</summary>
    const float WheelStep = 4;

    public float m_SpeedDrag = 0.5f;

    /// <summary>The way of one step is divided by this in the next.</summary>
    public float reduction = 1.1f;

    /// <summary>The lowest and the highest that the object may stand.</summary>
    public float m_UpperLimit, m_LowerLimit = 1000;

    public bool m_ControlFlag = true;

    Vector2 mousePos;
    float m_Scroll;

    [Callable]
    public void CanControl(bool flag) => m_ControlFlag = flag;

    /// <summary>The limits are kept in every step, so nothing is left to do for templates that call this.</summary>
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
        if (pointer.IsDown)
        {
            m_Scroll = (pointer.Point.Y - mousePos.Y) * m_SpeedDrag;
            place.Y += m_Scroll;
            mousePos = pointer.Point;
        }

        m_Scroll /= reduction;
        place.Y += m_Scroll;
        Object.Box.AnchoredPosition = place.Y < m_UpperLimit ? new Vector2(0, m_UpperLimit) : place.Y > m_LowerLimit ? new Vector2(0, m_LowerLimit) : place;
    }
}
