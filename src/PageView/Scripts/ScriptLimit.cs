namespace Orvo.Pages;

using System.Runtime.CompilerServices;
using Jint;
using Jint.Runtime;

/// <summary>Stops scripts that run for ever or eat up the memory. After that no other script of the page runs, as it would do the same again.</summary>
/// <param name="closed">Cancelled when the page has been left.</param>
sealed class ScriptLimit(CancellationToken closed) : Constraint
{
    public const string Verdict = "A script ran too long, so the scripts of this page were stopped";

    // For all scripts of one step together. Statements come first, as a busy computer doesn't make a script endless: on a quiet one they take about a second.
    const int MostStatements = 10_000_000, MostRequests = 500, MostMilliseconds = 6000;
    const long MostBytes = 512 << 20;

    /// <summary>
    /// The bytes of stack that scripts may use. The thread has far more, but the time that an error takes to climb out grows with the
    /// square of the depth.
    /// </summary>
    const long MostStackBytes = 1 << 20;

    /// <summary>The number of statements that may take their time: the first ones wait for the compiler.</summary>
    const int FewStatements = 1000;

    /// <summary>The most memory that a page may hoard over many steps.</summary>
    const long MostKept = 768 << 20;

    readonly long _keptBefore = GC.GetTotalMemory(forceFullCollection: false);
    long _end, _stackStart, _allocatedBefore, _allocated, _sinceWeighing;
    int _statements, _requests;

    public bool IsSpent { get; private set; }

    public CancellationToken Closed => closed;

    /// <summary>Begins a step, with the limits fresh again.</summary>
    public void Renew()
    {
        _sinceWeighing += _allocated;
        if (_sinceWeighing > MostBytes / 4)
        {
            _sinceWeighing = 0;
            IsSpent |= GC.GetTotalMemory(forceFullCollection: false) - _keptBefore > MostKept
                && GC.GetTotalMemory(forceFullCollection: true) - _keptBefore > MostKept;
        }

        _statements = 0;
        _requests = 0;
        _allocated = 0;
    }

    /// <summary>The engine calls this for every script, also for one that another starts: that must not count as a new beginning.</summary>
    public override void Reset()
    {
    }

    public bool AllowsRequest() => Interlocked.Increment(ref _requests) <= MostRequests;

    public override void Check()
    {
        if (_statements++ == 0)
        {
            _end = Environment.TickCount64 + MostMilliseconds;
            _allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
            _stackStart = StackPosition();
        }

        _allocated = GC.GetAllocatedBytesForCurrentThread() - _allocatedBefore;
        bool isSlow = _statements > FewStatements && Environment.TickCount64 > _end;
        if (IsSpent || isSlow || _statements > MostStatements || _requests > MostRequests || _allocated > MostBytes || closed.IsCancellationRequested)
            Stop();
        if (_stackStart - StackPosition() > MostStackBytes || !RuntimeHelpers.TryEnsureSufficientExecutionStack())
            throw new JavaScriptException("Maximum call stack size exceeded");
    }

    /// <summary>
    /// Stops the script with an error of its own kind: any other is thrown again at each level, which overflows a deep stack.
    /// A script may catch it, but fails again at its next statement.
    /// </summary>
    public void Stop()
    {
        IsSpent = true;
        throw new JavaScriptException(Verdict);
    }

    /// <summary>Tells how deep the stack is. It grows downwards.</summary>
    static unsafe long StackPosition()
    {
        byte here = 0;
        return (long)&here;
    }
}
