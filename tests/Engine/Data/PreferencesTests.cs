/*
 * Checks that stored settings survive damage, loss, locks, full disks and writes in the
 * background. Most tests write with one Preferences and read with a new one on the same path, so
 * that values must come from the disk and not from memory. Beside the settings file stand its copy
 * with the ending .last, the file being written with .next, and a broken one set aside as
 * .damaged; the tests block or spoil these to force each failure.
 */
namespace Orvo.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly TempFolder _folder = new();
    readonly Log _log = new();

    /// <summary>
    /// The folder "new" doesn't exist at first, so the first write has to create it.
    /// </summary>
    string SettingsFile => _folder["new/settings.json"];

    [Fact]
    public void ValuesOfAllKindsComeBack()
    {
        var first = new Preferences(SettingsFile, _log);
        first.Set("count", 3);
        first.Set("volume", 0.8f);
        // A float without a fraction must come back as a float, though its text may look like a
        // whole number.
        first.Set("full", 1f);
        first.Set("name", "Größe 勝利");

        var second = new Preferences(SettingsFile, _log);
        Assert.Equal((3, 0.8f, 1f, "Größe 勝利", "none"),
            (second.Get("count", 0), second.Get("volume", 0f), second.Get("full", 0f), second.Get("name", ""), second.Get("missing", "none")));
    }

    [Fact]
    public void ADamagedFileIsKeptAsideAndTheLastGoodOneIsUsed()
    {
        var first = new Preferences(SettingsFile, _log);
        first.Set("login", "old");
        first.Set("login", "new");
        File.WriteAllText(SettingsFile, "{\"login\":");

        var second = new Preferences(SettingsFile, _log);
        Assert.Equal("new", second.Get("login", ""));
        // Reading a third time finds the value without another error, as the count below stays at
        // 1: the second reader has already put the file in order.
        Assert.Equal("new", new Preferences(SettingsFile, _log).Get("login", ""));
        Assert.True(File.Exists($"{SettingsFile}.damaged"));
        Assert.Equal(1, _log.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALostOrDamagedFileIsReplacedByItsCopyAlsoWhenNothingCanBeWritten(bool isDamaged)
    {
        new Preferences(SettingsFile, _log).Set("login", "mine");
        if (isDamaged)
            File.WriteAllText(SettingsFile, "{\"login\":");
        else
            File.Delete(SettingsFile);
        // A folder in the place of the .next file makes writing fail, so the file can't be
        // restored yet.
        var obstacle = Directory.CreateDirectory($"{SettingsFile}.next");

        // The value comes from the copy even though the repair fails. Once the obstacle is gone,
        // the next reader restores the file itself.
        Assert.Equal("mine", new Preferences(SettingsFile, _log).Get("login", ""));
        obstacle.Delete();
        Assert.Equal("mine", new Preferences(SettingsFile, _log).Get("login", ""));
        Assert.Equal("""{"login":"mine"}""", File.ReadAllText(SettingsFile));
        // Only a damaged file leaves something to set aside; a lost one doesn't.
        Assert.Equal(isDamaged, File.Exists($"{SettingsFile}.damaged"));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData(".last", false)]
    [InlineData(".last", true)]
    public void AFileThatCantBeReadIsNeverWrittenOver(string ending, bool isDamaged)
    {
        // The three cases lock the file itself, the copy while the file is missing, and the copy
        // while the file is broken.
        new Preferences(SettingsFile, _log).Set("login", "mine");
        if (isDamaged)
            File.WriteAllText(SettingsFile, "{");
        else if (ending.Length > 0)
            File.Delete(SettingsFile);
        // The constructor must throw here. If it began with empty settings, the next Set would
        // write them over values that are merely out of reach for now.
        using (new FileStream(SettingsFile + ending, FileMode.Open, FileAccess.Read, FileShare.None)) // for the others that is as good as no permission
            Assert.StartsWith($"{SettingsFile}{ending} can't be read", Assert.Throws<ForeignFileException>(() => new Preferences(SettingsFile, _log)).Message);

        // With the lock gone the value is back, which proves that the failed attempt changed
        // nothing.
        Assert.Equal("mine", new Preferences(SettingsFile, _log).Get("login", ""));
    }

    [Fact]
    public void ANumberThatCanNotBeStoredSpoilsNoOther()
    {
        var first = new Preferences(SettingsFile, _log);
        first.Set("volume", 0.8f);
        // JSON has no form for NaN. The value is dropped, 0.8 stays, and later writes still work.
        first.Set("volume", float.NaN);
        first.Set("count", 3);
        Assert.Equal("""{"volume":0.8,"count":3}""", File.ReadAllText(SettingsFile));
    }

    /// <summary>Windows refuses to replace such a file; other systems don't mind.</summary>
    [Fact]
    public void AScannerThatHoldsTheFileForAMomentCostsNoValue()
    {
        var first = new Preferences(SettingsFile, _log);
        first.Set("count", 3);
        // The timer closes the file after 50 milliseconds, once. Set begins while it is still open
        // and has to last until the replacement succeeds, as the file is read right afterwards.
        using (new Timer(scan => ((IDisposable)scan!).Dispose(), File.Open(SettingsFile, FileMode.Open, FileAccess.Read, FileShare.Read), 50, Timeout.Infinite))
            first.Set("count", 4);
        Assert.Equal("""{"count":4}""", File.ReadAllText(SettingsFile));
    }

    [Fact]
    public void WhatAFullDiskRefusesTakesNoRoomOnIt()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "Only Linux has a device that is always full");
        SafeFile.Write(SettingsFile, "old");
        // The link sends the new text to a device on which each write fails for lack of space.
        File.CreateSymbolicLink($"{SettingsFile}.next", "/dev/full");
        Assert.Throws<IOException>(() => SafeFile.Write(SettingsFile, "new"));
        Assert.Equal("old", File.ReadAllText(SettingsFile));
        // The half-written .next must be gone too, or it would go on taking room on the full disk.
        Assert.Equal([SettingsFile], Directory.GetFiles(Path.GetDirectoryName(SettingsFile)!));
    }

    [Fact]
    public void WritesInTheBackgroundNeverOvertakeLaterOnesAndAreDoneAtTheEnd()
    {
        var jobs = new Jobs(_log);
        using (var first = new Preferences(SettingsFile, _log))
        {
            // Five writes are queued and then a direct one follows. If an older one finished last,
            // it would bring back an earlier snapshot or lose the report.
            for (int i = 0; i < 5; i++)
                first.SetInBackground("snapshot", $"{i}", jobs);
            first.Set("report", "won");
            jobs.WaitForAll(TimeSpan.FromMinutes(1));
            Assert.Equal("""{"snapshot":"4","report":"won"}""", File.ReadAllText(SettingsFile));
            first.SetInBackground("snapshot", "5", jobs);
            jobs.WaitForAll(TimeSpan.FromMinutes(1));
            Assert.Equal("""{"snapshot":"5","report":"won"}""", File.ReadAllText(SettingsFile));
            // Nothing waits for this write but the end of the using block, so Dispose has to see
            // it through before the file is read below.
            first.SetInBackground("snapshot", "last", jobs);
        }

        Assert.Equal("""{"snapshot":"last","report":"won"}""", File.ReadAllText(SettingsFile));
    }

    public void Dispose() => _folder.Dispose();
}
