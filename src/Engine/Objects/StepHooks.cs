namespace Orvo.Engine;
/// <summary>Which of the calls of every step a component answers: the others are never made.</summary>
[Flags]
enum StepHooks
{
    None = 0,
    Start = 1,
    Update = 2,
    Animate = 4,
    LateUpdate = 8,
}
