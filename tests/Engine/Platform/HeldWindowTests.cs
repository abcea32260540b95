namespace Orvo.Engine.Tests;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

[Collection("Window")] // one at a time: the system has only one list of windows
public sealed unsafe class HeldWindowTests : IDisposable
{
    readonly GameWindow _window = new("Test", 64, 64, isOffscreen: true);

    public void Dispose() => _window.Dispose();

    [Fact]
    public void TheGameGoesOnWhileTheWindowIsHeld()
    {
        _window.ReadEvents();
        int before = _window.Exposures;
        var seen = new List<int>();
        _window.GoOnWhileHeld(() =>
        {
            Ask(); // a frame within a frame
            _window.ReadEvents();
            seen.Add(_window.Exposures - before);
        });

        Ask(); // outside of reading events, and perhaps in the middle of a step
        Assert.Empty(seen);
        Hold(pictures: 2);
        _window.ReadEvents();
        Assert.Equal([2, 4], seen);
        Assert.Equal(5, _window.Exposures - before); // none is lost, and none comes twice
    }

    [Fact]
    public void AFaultMeanwhileIsThrownWhenTheWindowIsLetGo()
    {
        int frames = 0;
        _window.GoOnWhileHeld(() =>
        {
            frames++;
            throw new InvalidDataException("torn");
        });
        Hold(pictures: 2);
        Assert.Equal("torn", Assert.Throws<InvalidDataException>(_window.ReadEvents).Message);
        Assert.Equal(1, frames);
    }

    /// <summary>Has the next reading of events ask for pictures before it comes back, as Windows does while the title bar is held.</summary>
    static void Hold(int pictures)
    {
        var other = new Thread(() =>
        {
            for (int i = 0; i < pictures; i++)
                SDL_RunOnMainThread(&AskFromSystem, 0, wait_complete: false);
        });
        other.Start();
        other.Join();
    }

    static void Ask()
    {
        var e = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        e.window.data1 = 1;
        SDL_PushEvent(&e);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void AskFromSystem(nint nothing) => Ask();
}
