namespace Orvo.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>
/// The part of the window that lets the game go on while the player holds the title bar or an edge. Windows comes back from reading
/// events only when the button is let go, and meanwhile SDL says whenever a picture is due.
/// </summary>
public sealed unsafe partial class GameWindow
{
    GCHandle _self;
    Action? _next;
    bool _isReading, _isHeld;
    ExceptionDispatchInfo? _fault;

    /// <summary>Lets the game go on while the window is held.</summary>
    /// <param name="next">Plays a frame. It is called during <see cref="ReadEvents"/>, and calls that itself.</param>
    public void GoOnWhileHeld(Action next)
    {
        _next = next;
        _self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(_self));
    }

    void GoOn()
    {
        if (!_isReading || _isHeld || _fault != null)
            return; // a frame is being played already
        _isHeld = true;
        try
        {
            _next!();
        }
        catch (Exception e)
        {
            _fault = ExceptionDispatchInfo.Capture(e); // the system's own code lies between here and whoever could catch it
        }

        _isHeld = false;
    }

    void EndWatch()
    {
        if (!_self.IsAllocated)
            return;
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(_self));
        _self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint window, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1) // other exposures have 0
            ((GameWindow)GCHandle.FromIntPtr(window).Target!).GoOn();
        return true;
    }
}
