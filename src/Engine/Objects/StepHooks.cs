namespace Orvo.Engine;
/// <summary>The hooks of a step that a component overrides. The others are never called.</summary>
[Flags]
enum StepHooks
{
    None = 0,
    Start = 1,
    Update = 2,
    Animate = 4,
    LateUpdate = 8,
}
