namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Keeps cards and effects turned towards the camera. It belongs to "3D/Card".</summary>
public sealed class BattleBillboard : Component
{
    public void Add(SceneObject item)
    {
    }

    /// <summary>For an effect, which is destroyed when its animation has ended.</summary>
    public void AddEffect(SceneObject item)
    {
    }
}
