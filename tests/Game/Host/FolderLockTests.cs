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

        Assert.NotEmpty(Directory.GetFiles(folder.Path));
        using var again = FolderLock.Take(folder.Path);
        Assert.NotNull(again);
    }

    [Fact]
    public void NobodyElseCanHoldTheLockEvenOfAnEarlierVersion()
    {
        if (OperatingSystem.IsWindows())
            return;
        using var folder = new TempFolder();
        File.WriteAllText(folder["lock"], "");
        File.SetUnixFileMode(folder["lock"], UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
        using (new FileStream(folder["lock"], FileMode.Open, FileAccess.Read, FileShare.None)) // what every reader could do
            Assert.Throws<IOException>(() => FolderLock.Take(folder.Path));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(folder["lock"]));
    }

    [Fact]
    public void ALockThatCantBeOpenedIsNotTakenForNone()
    {
        using var folder = new TempFolder();
        Directory.CreateDirectory(folder["lock"]); // as good as one of another user
        var refusal = Assert.Throws<ForeignFileException>(() => FolderLock.Take(folder.Path));
        string told = StartError.TextFor(refusal, "de_DE");
        Assert.Contains($"nicht lesen:\n{folder["lock"]}\n", told);
        Assert.Equal(!OperatingSystem.IsWindows(), told.Contains($"chown -R {Environment.UserName} '{folder.Path}'"));
    }
}
