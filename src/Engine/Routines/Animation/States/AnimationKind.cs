namespace Orvo.Engine;

/// <summary>What a curve changes.</summary>
enum AnimationKind : byte
{
    Move, Rotation, Scale, Color, Alpha, Sprite, Active, Field,
}
