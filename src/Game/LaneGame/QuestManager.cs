namespace Orvo.Quest;

/// <summary>The scene's entry. It makes the game only now, so that the shell leaves the game's camera the whole screen.</summary>
public sealed class QuestManager : Component
{
    public Template gameManager = null!;

    protected override void OnStart() => gameManager.Copy();
}
