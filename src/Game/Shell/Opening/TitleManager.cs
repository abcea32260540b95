namespace Orvo.Opening;

using Orvo.Engine;

/// <summary>The title screen.</summary>
public sealed class TitleManager : Component
{
    /// <summary>It is up, or a page that was opened from it: the bars stay away.</summary>
    public static bool IsTitle { get => World.The<Memory>().IsTitle; set => World.The<Memory>().IsTitle = value; }

    sealed class Memory
    {
        public bool IsTitle { get; set; }
    }
}
