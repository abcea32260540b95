namespace Orvo.Pages;

using System.Runtime.CompilerServices;

/// <summary>Ends the work on a page that is built to keep the game busy. Real pages need a hundredth of it, so a busy computer does not use it up.</summary>
sealed class TimeLimit
{
    const int Milliseconds = 15_000;

    readonly long _end = Environment.TickCount64 + Milliseconds;

    /// <exception cref="PageException">The time is used up.</exception>
    public void Check()
    {
        if (Environment.TickCount64 > _end || !RuntimeHelpers.TryEnsureSufficientExecutionStack())
            throw new PageException("The page is too intricate to be shown");
    }
}
