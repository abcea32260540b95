namespace Orvo.Engine;

/// <summary>
/// The objects and components of a copy while it is made. Each stands at the <c>Index</c> of its plan, by which the others refer to it.
/// </summary>
readonly record struct CopyParts(SceneObject[] Objects, Component[] Components)
{
    public static readonly CopyParts None = new([], []);
}
