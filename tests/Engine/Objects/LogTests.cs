namespace Orvo.Engine.Tests;

public sealed class LogTests
{
    [Fact]
    public void SecretsAreLeftOutWhereverTheyTurnUp()
    {
        var log = new Log();
        log.KeepSecret("Open-Sesame");
        log.Note("request", "GET /open-sesame/x", new Dictionary<string, string> { ["Open-Sesame"] = "next=Open-Sesame" });
        var entry = Assert.Single(log.Entries);
        Assert.Equal(("GET /…/x", "next=…"), (entry.Message, entry.Fields!["…"]));
    }

    [Fact]
    public void EndlessTextsAreCutBetweenCharacters()
    {
        var log = new Log();
        log.Note("page", "a" + string.Concat(Enumerable.Repeat("𠮷", 100_000)));
        string message = Assert.Single(log.Entries).Message;
        Assert.InRange(message.Length, 1000, 3000);
        Assert.EndsWith("𠮷…", message);
    }

    [Fact]
    public void AMessageThatCanNotBePrintedEndsNothing()
    {
        using var full = new StreamWriter(new FullDisk()) { AutoFlush = true };
        var log = new Log { Output = full };
        log.Error("The disk is full", new IOException());
        Assert.Single(log.Entries);
    }

    sealed class FullDisk : MemoryStream
    {
        public override void Write(ReadOnlySpan<byte> buffer) => throw new IOException();
    }
}
