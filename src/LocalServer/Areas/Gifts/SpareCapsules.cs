namespace Orvo.Server;

/// <summary>A newcomer who runs out of EP or BP gets them back for nothing, so that he can try every mode in any order.</summary>
static class SpareCapsules
{
    /// <summary>The EP and BP that the dearest ways into a mode cost. Whoever has less may have them filled.</summary>
    const int LeastEnergy = OperationExits.EntryEp, LeastBattlePoints = PlayerTurn.FullAttackBp;

    /// <summary>How long somebody is a newcomer: for an hour of play, and the prologue before it.</summary>
    static readonly TimeSpan Welcome = TimeSpan.FromMinutes(90);

    public static void Add(Routes routes) => routes.Submit("gift/spare", Take);

    /// <summary>Where the form of <c>spare.html</c> posts to; null when there is nothing to be had.</summary>
    /// <param name="then">The page that follows, with its slash.</param>
    public static string? Offer(Call call, string then) => IsDue(call) ? "/gift/spare?then=" + PageMessage.Escape(then) : null;

    /// <summary>Whether the player may have EP and BP filled for nothing. A clock that was set back makes nobody a newcomer again.</summary>
    static bool IsDue(Call call)
    {
        var age = call.Now - call.Account.Since;
        bool isNewcomer = age >= TimeSpan.Zero && age < Welcome;
        return isNewcomer && (call.Energy.Value < LeastEnergy || call.BattlePoints.Value < LeastBattlePoints);
    }

    static Reply Take(Call call)
    {
        if (IsDue(call))
        {
            call.Energy.Fill();
            call.BattlePoints.Fill();
        }

        bool isOwnPage = call["then"] is ['/', >= 'a' and <= 'z', ..] then && then.All(static letter => letter is > ' ' and <= '~');
        return Reply.GoTo(isOwnPage ? call["then"] : "/home/home");
    }
}
