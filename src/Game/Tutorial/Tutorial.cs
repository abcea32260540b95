namespace Orvo.Tutorial;

using Orvo.Engine;

/// <summary>The tutorial, from its prologue on.</summary>
public sealed class Tutorial : Component
{
    /// <summary>The prologue runs: there are no bars, and the way back leads out of the game.</summary>
    public static bool IsPrologue { get => World.The<Memory>().IsPrologue; set => World.The<Memory>().IsPrologue = value; }

    sealed class Memory
    {
        public bool IsPrologue { get; set; }
    }
}
