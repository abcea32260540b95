namespace Orvo.Host;

using System.Runtime.InteropServices;

/// <summary>Hears when the system ends the program: by Ctrl+C, by <c>kill</c>, with the session. The window doesn't, since .NET takes these signals.</summary>
sealed class EndSignals : IDisposable
{
    /// <summary>The time in which the game can save what it has to. One that takes longer hangs.</summary>
    static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(10);

    readonly ManualResetEventSlim _isSaved = new();
    readonly PosixSignalRegistration[] _signals;
    volatile bool _hasCome;

    public EndSignals() =>
        _signals = Array.ConvertAll([PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP], signal => PosixSignalRegistration.Create(signal, Take));

    public bool HasCome => _hasCome;

    /// <summary>Says that the game has ended and saved everything. From now on signals change nothing: the program is about to return.</summary>
    public void LetGo() => _isSaved.Set();

    /// <summary>Leaves the signals to the system again if the game has failed, so that they end what tells the player why.</summary>
    public void Dispose()
    {
        if (!_isSaved.IsSet)
            Array.ForEach(_signals, static signal => signal.Dispose());
    }

    /// <summary>Runs on another thread. Unless it cancels the signal, the program ends when this returns; on Windows it often does anyway.</summary>
    internal void Take(PosixSignalContext signal)
    {
        _hasCome = true;
        signal.Cancel = _isSaved.Wait(LongestFarewell);
    }
}
