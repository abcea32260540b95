namespace Orvo.Engine;

enum AnimationKind : byte
{
    Move, Turn, Scale, Color, Alpha, Sprite, Active, Field,
}
