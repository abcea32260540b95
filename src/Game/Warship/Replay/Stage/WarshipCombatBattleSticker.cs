namespace Orvo.WarshipCombat;

/// <summary>Gives the background its parallax: follows another object by a share of its movement, so that the layers slide at different speeds.</summary>
public sealed class WarshipCombatBattleSticker : Component
{
    /// <summary>The object to follow. Its values in the world become local ones of this object.</summary>
    public SceneObject? target;

    public Vector3 Offset;
    public bool isPosition_X_Valid, isPosition_Y_Valid, isPosition_Z_Valid;
    public float PositionRatioXAxis = 1, PositionRatioYAxis = 1, PositionRatioZAxis = 1;
    public bool isRotationXAxisValid, isRotationYAxisValid, isRotationZAxisValid;
    public float RotationRatioXAxis = 1, RotationRatioYAxis = 1, RotationRatioZAxis = 1;

    protected override void OnLateUpdate()
    {
        if (!target.Exists)
            return;
        var position = (target.Position + Offset) * new Vector3(PositionRatioXAxis, PositionRatioYAxis, PositionRatioZAxis);
        Object.LocalPosition = Choose(position, Object.LocalPosition, isPosition_X_Valid, isPosition_Y_Valid, isPosition_Z_Valid);
        var angles = target.WorldAngles * new Vector3(RotationRatioXAxis, RotationRatioYAxis, RotationRatioZAxis);
        Object.LocalAngles = Choose(angles, Object.LocalAngles, isRotationXAxisValid, isRotationYAxisValid, isRotationZAxisValid);
    }

    static Vector3 Choose(Vector3 followed, Vector3 own, bool x, bool y, bool z) =>
        new(x ? followed.X : own.X, y ? followed.Y : own.Y, z ? followed.Z : own.Z);
}
