namespace Orvo.Battle;

using Orvo.Engine;

/// <summary>Flies in, then circles round a point before the viewer's front row.</summary>
public sealed class BattleCamera : Component
{
    /// <summary>What it looks at. Whoever shakes this shakes the picture.</summary>
    public SceneObject TargetObj { get; private set; } = null!;
}
