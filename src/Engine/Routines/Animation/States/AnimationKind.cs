namespace Orvo.Engine;

/// <summary>The kinds of values that a curve can change.</summary>
enum AnimationKind : byte
{
    Move, Rotation, Scale, Color, Alpha, Sprite, Active, Field,
}
