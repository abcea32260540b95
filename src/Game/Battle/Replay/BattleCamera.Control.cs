namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>The player's hand on the camera.</summary>
public partial class BattleCamera
{
    /// <summary>Degrees for each layout unit of a drag.</summary>
    const float YawSpeed = 0.5f, PitchSpeed = 0.24f;

    /// <summary>For each line of the wheel.</summary>
    const float PinchSpeed = 0.35f;

    const float LeastPitch = -20, MostPitch = 80;

    float _least, _most;

    /// <summary>The player may turn it.</summary>
    public bool CanControl { get; set; }

    public float Distance { get; private set; }

    void Control()
    {
        var pointer = World.The<Input>().Pointer;

        // What begins on a button or on the slider belongs to that.
        if (!CanControl)
            return;
        if (pointer.Phase == PointerPhase.Moved && pointer.Pressed == null)
            TurnBy(pointer.Moved.X * YawSpeed, -pointer.Moved.Y * PitchSpeed);
        if (pointer.Pinch != 0)
            Distance = Math.Clamp(Distance - pointer.Pinch * PinchSpeed, _least, _most);
    }

    void TurnBy(float yaw, float pitch)
    {
        _yaw = (_yaw + yaw) % 360;
        _pitch = Math.Clamp(_pitch + pitch, LeastPitch, MostPitch);
    }
}
