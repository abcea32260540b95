/*
 * Checks that a folder can be locked only once at a time, and that the refusal becomes a message
 * in the player's language.
 */
namespace Orvo.Game.Tests;

using Orvo.Host;

public sealed class FolderLockTests
{
    [Fact]
    public void AFolderHasOneGameAtATimeAndAFileThatIsLeftDoesNotCount()
    {
        using var folder = new TempFolder();
        using (FolderLock.Take(folder.Path))
        {
            var refusal = Assert.Throws<IOException>(() => FolderLock.Take(folder.Path));
            Assert.Contains("already running", refusal.Message);
            Assert.Equal("Orvo ist bereits geöffnet.", StartError.TextFor(refusal, "de_AT"));
        }

        // The file outlives the lock, so its mere presence must not refuse the next game.
        Assert.NotEmpty(Directory.GetFiles(folder.Path));
        using var again = FolderLock.Take(folder.Path);
        Assert.NotNull(again);
    }
}
