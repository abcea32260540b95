namespace Orvo.Engine;

/// <summary>What a curve changes.</summary>
enum AnimationKind : byte
{
    Move, Turn, Scale, Color, Alpha, Sprite, Active, Field,
}
