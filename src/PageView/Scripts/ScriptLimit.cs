namespace Orvo.Pages;

using Jint;

/// <summary>Stops scripts that run for ever or eat up the memory. After that no other script of the page runs, as it would do the same again.</summary>
sealed class ScriptLimit : Constraint
{
    // Statements, not seconds: a busy computer doesn't make a script endless. On a quiet one it is about a second.
    const int MostStatements = 10_000_000;
    const long MostBytes = 512 << 20;
    const int StatementsBetweenLooks = 256;

    long _allocated;
    int _statements;

    public bool IsSpent { get; private set; }

    /// <summary>Another script begins.</summary>
    public override void Reset()
    {
        _statements = 0;
        _allocated = GC.GetAllocatedBytesForCurrentThread();
    }

    public override void Check()
    {
        if (!IsSpent && ++_statements % StatementsBetweenLooks != 0)
            return;
        IsSpent |= _statements > MostStatements || GC.GetAllocatedBytesForCurrentThread() - _allocated > MostBytes;
        if (IsSpent)
            throw new TimeoutException("A script ran too long, so the scripts of this page were stopped");
    }
}
