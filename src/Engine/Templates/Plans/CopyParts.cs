namespace Orvo.Engine;

/// <summary>The objects and components of a copy while it is made, each in the place of its plan.</summary>
readonly record struct CopyParts(SceneObject[] Objects, Component[] Components)
{
    public static readonly CopyParts None = new([], []);
}
