/*
 * Names how a condition weighs a parameter, on the left, against its own value.
 */
namespace Orvo.Engine;

enum Comparison : byte
{
    Equal, NotEqual, Less, Greater, LessOrEqual, GreaterOrEqual,
}
