namespace Orvo.Game.Tests;

using System.Runtime.InteropServices;
using Orvo.Host;

public class EndSignalsTests
{
    /// <summary>Otherwise the last steps on a map would be lost, and the size of the window.</summary>
    [Fact]
    public void WhatEndsTheProgramLetsTheGameEndFirst()
    {
        using var folder = new TempFolder();
        var signals = new EndSignals();
        signals.Dispose(); // these come from the test
        signals.LetGo(); // else they would wait for the end
        using var host = new GameHost(Options.Parse(["--headless", "--fast", "--server", "http://localhost:1", "--data", folder.Path]));
        host.World.JobTimeout = TimeSpan.Zero;
        bool maySave = false;
        World.The<Application>().Quitting += () => maySave = true;
        PosixSignalContext[] pressedTwice = [new(PosixSignal.SIGINT), new(PosixSignal.SIGINT)];
        Array.ForEach(pressedTwice, signals.Take);
        host.Run(signals);
        Assert.True(maySave);
        Assert.All(pressedTwice, static signal => Assert.True(signal.Cancel));
    }
}
